import { randomUUID } from 'node:crypto';

export const median = (times) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)];
const ms = (time) => `${Math.round(time)} ms`;

const PARAGRAPH =
  "Türev, **anlık değişim hızıdır**: $f(x) = x^2$ için $f'(x) = 2x$ olur, yani eğim her noktada başkadır.\n\n";
const ANSWER = PARAGRAPH.repeat(60).slice(0, 4000);
const CHUNKS = 200;

/** Notes in the page how long its longest frame took since the last reading. */
export function watchFrames() {
  let last = performance.now();
  window.longestFrame = 0;
  const frame = (now) => {
    window.longestFrame = Math.max(window.longestFrame, now - last);
    last = now;
    requestAnimationFrame(frame);
  };
  requestAnimationFrame(frame);
}

export async function openChat(browser, { origin, storageState }) {
  const context = await browser.newContext({
    viewport: { width: 412, height: 892 },
    locale: 'en-US',
    storageState,
  });
  const page = await context.newPage();
  const door = async (path, data) => {
    const answer = await page.request.post(`${origin}/__dev/${path}`, { data });
    return answer.status() === 204 ? undefined : answer.json();
  };
  await door('pace', { speed: 0 });
  return { context, page, door };
}

const rows = '[data-testid^="chat.nativeTimeline.row"]';

/** From the press of a link to a drawn conversation, in an app that has started. */
async function timeToOpen(browser, app, messages) {
  const times = [];
  for (let run = 0; run < 5; run += 1) {
    const { context, page, door } = await openChat(browser, app);
    const { uuid } = await door('thread', { messages });
    await page.goto(app.origin);
    await page.locator('[role=tablist]').waitFor();
    await page.waitForTimeout(2500);
    times.push(
      await page.evaluate(
        ([link, shown]) =>
          new Promise((resolve) => {
            const startedAt = performance.now();
            const look = () => {
              if (document.querySelector(shown)) resolve(performance.now() - startedAt);
              else requestAnimationFrame(look);
            };
            window.tovrin.links.open(link);
            look();
          }),
        [`tovrin://conversation/${uuid}`, rows],
      ),
    );
    await context.close();
  }
  return median(times);
}

/** The longest frame while an answer comes in, in parts and as a whole. */
async function longestFrames(browser, app) {
  const { context, page, door } = await openChat(browser, app);
  const { uuid } = await door('thread', { messages: 50 });
  await page.goto(`${app.origin}/conversation/${uuid}`);
  await page.locator(rows).first().waitFor();
  await page.waitForTimeout(3000);
  const question = randomUUID();
  const push = (action, payload) =>
    door('socket', {
      messages: [{ channel: 'vyo', action, payload: { conversation_uuid: uuid, ...payload } }],
    });
  const created = (sender, id, text) =>
    push('conversation_message_created', {
      uuid: id,
      sender,
      contents: [{ type: 'text', text, order: 0 }],
    });
  const measure = async (work) => {
    await page.evaluate(watchFrames);
    await work();
    await page.waitForTimeout(1500);
    return page.evaluate(() => window.longestFrame);
  };

  await created('student', question, 'Türev nedir?');
  const size = ANSWER.length / CHUNKS;
  const streamed = await measure(async () => {
    for (let part = 0; part < CHUNKS; part += 1) {
      const chunk = ANSWER.slice(part * size, (part + 1) * size);
      await push('conversation_message_chunk_generated', { student_message_uuid: question, chunk });
    }
  });
  await created('vyo', randomUUID(), ANSWER);
  await page.waitForTimeout(1500);
  const whole = await measure(() => created('vyo', randomUUID(), ANSWER));
  await context.close();
  return { streamed, whole };
}

/** Says how quickly the chat opens, and how smoothly an answer is written. */
export async function benchChat(browser, app) {
  console.log('\nConversation');
  for (const messages of [50, 5000]) {
    const time = await timeToOpen(browser, app, messages);
    console.log(`  opening one of ${String(messages).padEnd(6)} ${ms(time)}`);
  }
  const { streamed, whole } = await longestFrames(browser, app);
  console.log(
    `  longest frame, answer of ${ANSWER.length} characters in ${CHUNKS} parts: ${ms(streamed)}`,
  );
  console.log(`  the same text drawn at once: ${ms(whole)}`);
}
