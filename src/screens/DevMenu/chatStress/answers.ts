const FIXTURE_PROSE = `Every answer is drawn in **two stages**. While it is being written, only the part that has changed is laid out again: finished paragraphs keep the views they already have, and the *last* block alone is measured anew. That is why a long answer costs hardly more per word than a short one, and why the list around it can stay still while the text below it grows.

Once the answer is complete, the whole text is handed to the final renderer. It reads the markdown **once**, builds its blocks off the script thread and swaps them in within a single frame. Nothing flickers, because both stages share their styles. Watch \`drawDistance\` and \`recycleItems\` in the list: rows that are *kept* above the fold let you scroll back at speed, at the price of some memory.`;

const FIXTURE_CODE = `Here is a small reducer that joins the parts of a streamed answer and ignores repetitions:

\`\`\`ts
interface State { text: string; last: number }

export function reduce(state: State, chunk: Chunk): State {
  const isRepetition = chunk.index <= state.last;
  if (isRepetition) return state;
  const text = state.text + chunk.text;
  return { text, last: chunk.index };
}
\`\`\`

Each chunk goes the same way:

1. The socket delivers it **in order**, sometimes late.
2. The reducer compares its index with the *previous* one.
3. Its text is appended at the **end**.
4. The screen draws the *resulting* state.

Three things to remember:

- A missing index means a lost chunk: request the whole answer again.
- Never change the state in place, or unchanged rows are drawn as well.
- Keep timers outside: everything becomes considerably easier to test.`;

const FIXTURE_TABLE = `What counts in a long chat is how a renderer behaves while text is still growing, and what a hundred finished answers cost. Three kinds, compared:

| Renderer | Streaming | Formulas | Recommended for |
| :--- | :---: | :---: | :--- |
| Native text | smooth | supported | conversations with hundreds of answers |
| Web view | sluggish | supported | single pages containing \`html\` |
| Plain views | acceptable | unsupported | short notifications |

> Measure on the oldest phone your students still carry, not on the newest one lying on your desk.

The native renderer wins here: it selects text across paragraphs, follows the system's font size and needs a single view per answer instead of hundreds. Choose a web view only for pages written elsewhere, and plain views for notifications.`;

const FIXTURE_MATH = `The **Lorentz factor** tells how much time stretches for something moving at the speed $v$. It depends only on the ratio $\\beta=v/c$, where $c$ is the speed of light. At rest $\\gamma=1$: nothing changes, and *Newton* is right.

$$\\gamma=\\frac{1}{\\sqrt{1-v^2/c^2}}$$

A clock moving past you runs slow: while it counts $\\Delta\\tau$, yours counts $\\Delta t=\\gamma\\,\\Delta\\tau$. Lengths along the way shrink to $L=L_0/\\gamma$. At $v=0.6c$ the factor is $\\gamma=1.25$, so ten seconds become $12.5$ of yours.

The energy $E=\\gamma mc^2$ grows with it, **without any bound** as $v\\to c$. Therefore nothing with a mass $m>0$ ever reaches $c$: the last bit of speed would cost *infinitely* much energy. For small $\\beta$ you may use the approximation $\\gamma\\approx 1+\\tfrac{1}{2}\\beta^2$ instead, which is easier to calculate by hand.`;

export const ASSISTANT_FIXTURES = [FIXTURE_PROSE, FIXTURE_CODE, FIXTURE_TABLE, FIXTURE_MATH];

/** One for each answer. */
export const USER_PROMPTS = [
  'How does the way answers are drawn make them faster?',
  'Can you write me a small streaming reducer?',
  'Which markdown renderer suits a long chat?',
  'Remind me: what was the Lorentz factor again?',
];
