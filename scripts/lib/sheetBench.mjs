import { median } from './chatBench.mjs';

const PRESSES = 30;
const SHEET = '/learning/api/v2/learner/mocktests/6105/sheet/';

const sheetOf = (count) => ({
  sections: [
    {
      order: 1,
      name: 'Türkçe',
      choices: 5,
      questions: Array.from({ length: count }, (_, index) => ({
        order: index + 1,
        number: index + 1,
      })),
    },
  ],
  enabled_optics: [{ value: 2 }],
  submitted: false,
});

/** From the press of a bubble until it is marked and laid out. */
async function timePresses(browser, { origin, storageState }, count) {
  const context = await browser.newContext({
    viewport: { width: 412, height: 892 },
    locale: 'en-US',
    storageState,
  });
  const page = await context.newPage();
  await page.request.post(`${origin}/__dev/rules`, { data: { path: SHEET, body: sheetOf(count) } });
  await page.goto(`${origin}/mock-test/6105/sheet`);
  await page.getByRole('radio').first().waitFor();
  await page.waitForTimeout(2500);
  const times = [];
  for (let press = 0; press < PRESSES; press += 1) {
    times.push(
      await page.evaluate(
        (index) =>
          new Promise((resolve) => {
            const bubble = document.querySelectorAll('[role=radio]')[index];
            const startedAt = performance.now();
            bubble.click();
            const look = () => {
              if (bubble.ariaChecked !== 'true') return setTimeout(look);
              bubble.getBoundingClientRect();
              resolve(performance.now() - startedAt);
            };
            look();
          }),
        // Another row each time, and another choice in the second round.
        (press % 20) * 5 + (press < 20 ? 2 : 3),
      ),
    );
  }
  await page.request.delete(`${origin}/__dev/rules`);
  await context.close();
  return times;
}

/** Says how long a bubble takes to be marked, on a short sheet and on a long one. */
export async function benchAnswerSheet(browser, app) {
  console.log('\nAnswer sheet');
  for (const count of [20, 120]) {
    const times = await timePresses(browser, app, count);
    console.log(
      `  a bubble of ${String(count).padEnd(4)} questions is marked after ${median(times).toFixed(1)} ms`,
    );
  }
}
