import { median, openChat, watchFrames } from './chatBench.mjs';

const rows = '[data-testid^="chat.nativeTimeline.row"]';
const ms = (time) => `${Math.round(time)} ms`;

/** From the press of a link to the drawn thread, in an app that has started. */
async function timeToOpen(browser, app, messages) {
  const times = [];
  for (let run = 0; run < 5; run += 1) {
    const { context, page, door } = await openChat(browser, app);
    await door('coaching/thread', { messages });
    await page.goto(app.origin);
    await page.locator('[role=tablist]').waitFor();
    await page.waitForTimeout(2500);
    times.push(
      await page.evaluate(
        (shown) =>
          new Promise((resolve) => {
            const startedAt = performance.now();
            const look = () => {
              if (document.querySelector(shown)) resolve(performance.now() - startedAt);
              else requestAnimationFrame(look);
            };
            window.tovrin.links.open('tovrin://coaching/messages');
            look();
          }),
        rows,
      ),
    );
    await context.close();
  }
  return median(times);
}

/** The longest frame while the coach writes, in a thread that has been scrolled to its beginning. */
async function longestFrame(browser, app, messages) {
  const { context, page, door } = await openChat(browser, app);
  await door('coaching/thread', { messages });
  await page.goto(`${app.origin}/coaching/messages`);
  await page.locator(rows).first().waitFor();

  const pages = () =>
    page.request
      .get(`${app.origin}/__dev/requests`)
      .then((answer) => answer.json())
      .then((log) => log.filter(({ path }) => path.endsWith('/conversation/messages')).length);
  const before = (await pages()) - 1;
  await page.mouse.move(200, 300);
  while ((await pages()) - before < Math.ceil(messages / 30)) {
    await page.mouse.wheel(0, -4000);
    await page.waitForTimeout(50);
  }
  await page.waitForTimeout(1500);

  const times = [];
  for (let run = 0; run < 5; run += 1) {
    await page.evaluate(watchFrames);
    await door('coaching/message', { text: `Mesaj ${run}` });
    await page.waitForTimeout(1000);
    times.push(await page.evaluate(() => window.longestFrame));
  }
  await context.close();
  return median(times);
}

/** Says whether a long thread with the coach is as quick as a short one. */
export async function benchCoach(browser, app) {
  console.log('\nMessages to the coach');
  for (const messages of [50, 2000]) {
    const opening = await timeToOpen(browser, app, messages);
    const frame = await longestFrame(browser, app, messages);
    console.log(
      `  ${String(messages).padEnd(5)} opening ${ms(opening)}; with all loaded, a new one takes ${ms(frame)}`,
    );
  }
}
