import { median } from './chatBench.mjs';

const ms = (time) => `${Math.round(time)} ms`;

const MODULE = '/learning/11/43/4301';
/** Two tests of which nothing has been answered. */
const TESTS = { quick: '430122', thoughtful: '430132' };
const THINKING_MS = 4000;

/** A phone at the edge of its net. */
const SLOW_LINE = {
  offline: false,
  latency: 400,
  downloadThroughput: 50_000,
  uploadThroughput: 25_000,
};

/** From the press of a control to the first frame with what it brings. */
const timeFrom = (page, control, sign) =>
  page.evaluate(
    ([pressed, shown]) =>
      new Promise((resolve) => {
        const named = (name) =>
          [...document.querySelectorAll('button, img, [role=radio]')].find((node) =>
            (node.ariaLabel || node.alt || node.textContent).match(name),
          );
        const isThere = () => {
          const node = named(shown);
          const isReady = node && node.ariaChecked !== 'false' && node.complete !== false;
          return isReady && node.checkVisibility({ opacityProperty: true });
        };
        const startedAt = performance.now();
        const look = () => {
          if (isThere()) resolve(performance.now() - startedAt);
          else requestAnimationFrame(look);
        };
        named(pressed).click();
        look();
      }),
    [control, sign],
  );

/** Answers a whole test on a slow line, and notes how long the student waits at each step. */
async function takeTest(browser, { origin, storageState }, item, thinkingMs) {
  const context = await browser.newContext({
    viewport: { width: 412, height: 892 },
    locale: 'en-US',
    storageState,
  });
  const page = await context.newPage();
  await page.goto(`${origin}${MODULE}/test/${item}`);
  const check = page.getByTestId('learning.test.submitAnswer');
  await check.waitFor();
  await page.waitForTimeout(2500);
  const line = await context.newCDPSession(page);
  await line.send('Network.enable');
  await line.send('Network.emulateNetworkConditions', SLOW_LINE);

  const times = { choice: [], verdict: [], next: [] };
  for (let question = 2; ; question += 1) {
    // Any sooner, a press would be the second tap of a double tap.
    await page.waitForTimeout(Math.max(thinkingMs, 350));
    times.choice.push(await timeFrom(page, '^Choice A$', '^Choice A$'));
    times.verdict.push(await timeFrom(page, '^Check$', '^(Continue|Finish)$'));
    await page.waitForTimeout(350);
    if (await page.getByRole('button', { name: 'Finish' }).count()) break;
    times.next.push(await timeFrom(page, '^Continue$', `^Question ${question} `));
  }
  await context.close();
  return times;
}

/** Says how long a student waits while taking a test. */
export async function benchTests(browser, app) {
  const quick = await takeTest(browser, app, TESTS.quick, 0);
  const thoughtful = await takeTest(browser, app, TESTS.thoughtful, THINKING_MS);
  const medianOf = (step) => ms(median([...quick[step], ...thoughtful[step]]));
  console.log('\nTest, on a slow line (400 kbit/s, 400 ms)');
  console.log(`  a choice is marked after             ${medianOf('choice')}`);
  console.log(`  its verdict shows after              ${medianOf('verdict')}`);
  for (const [pace, { next }] of Object.entries({
    'at once': quick,
    'after a thought': thoughtful,
  })) {
    const label = `  the next question, ${pace}`.padEnd(39);
    console.log(`${label}${ms(median(next))}, at worst ${ms(Math.max(...next))}`);
  }
}
