import { median, watchFrames } from './chatBench.mjs';

const STEPS = 12;
const ms = (time) => `${Math.round(time)} ms`;
const CHOSEN_DAY = '[data-testid^="calendar.strip.dayButton."][aria-pressed=true]';

async function openCalendar(browser, { origin, storageState }, prepare) {
  const context = await browser.newContext({
    viewport: { width: 412, height: 892 },
    locale: 'en-US',
    storageState,
  });
  const page = await context.newPage();
  await prepare?.(page);
  await page.goto(`${origin}/calendar`);
  await page.locator(CHOSEN_DAY).waitFor();
  await page.waitForTimeout(2500);
  return page;
}

/** From the press of the arrow to the first frame with a day of the next week. */
const timeStep = (page) =>
  page.evaluate(
    (sign) =>
      new Promise((resolve) => {
        const chosen = () => document.querySelector(sign)?.dataset.testid;
        const before = chosen();
        const startedAt = performance.now();
        const look = () => {
          const now = chosen();
          if (now && now !== before) resolve(performance.now() - startedAt);
          else requestAnimationFrame(look);
        };
        document.querySelector('[data-testid="calendar.nav.nextWeek"]').click();
        look();
      }),
    CHOSEN_DAY,
  );

/** How many elements of the page change while a minute goes by. */
async function changesInMinute(browser, app) {
  const page = await openCalendar(browser, app, ({ clock }) => clock.install());
  await page.evaluate(() => {
    window.changed = new Set();
    new MutationObserver((changes) => {
      for (const { target } of changes) window.changed.add(target);
    }).observe(document.body, {
      attributes: true,
      characterData: true,
      childList: true,
      subtree: true,
    });
  });
  await page.clock.runFor(60_000);
  const changed = await page.evaluate(() => window.changed.size);
  await page.context().close();
  return changed;
}

/** Says how quickly the calendar turns to the next week, and what it draws by itself. */
export async function benchCalendar(browser, app) {
  const changed = await changesInMinute(browser, app);
  const page = await openCalendar(browser, app);
  const times = [];
  const frames = [];
  for (let step = 0; step < STEPS; step += 1) {
    await page.evaluate(watchFrames);
    times.push(await timeStep(page));
    await page.waitForTimeout(800);
    frames.push(await page.evaluate(() => window.longestFrame));
  }
  await page.context().close();
  console.log('\nCalendar');
  console.log(
    `  the next week shows after ${ms(median(times))}; the longest frame until its events stand takes ${ms(median(frames))}`,
  );
  console.log(`  elements that change in a minute: ${changed}`);
}
