import { median, watchFrames } from './chatBench.mjs';

const ms = (time) => `${Math.round(time)} ms`;

const RESULT = '/exam-club/mock-test/6104/result';
/** All sections of the mock test, and the one that has 20 questions. */
const EXAMS = [
  { questions: 20, sections: [2] },
  { questions: 120, sections: [1, 2, 3, 4] },
];

const control = (name) => `[data-testid="mockTest.${name}"]`;
const STEPS = {
  topics: [control('result.analysis'), '[data-testid^="mockTest.analysis.courseTable"]'],
  questions: [
    `${control('analysis.viewControl')} [role=radio]:last-of-type`,
    '[data-testid^="mockTest.analysis.question."]',
  ],
};

/** From the press of a control to the first frame with what it brings. */
const timeFrom = (page, [pressed, shown]) =>
  page.evaluate(
    ([button, sign]) =>
      new Promise((resolve) => {
        const startedAt = performance.now();
        const look = () => {
          if (document.querySelector(sign)) resolve(performance.now() - startedAt);
          else requestAnimationFrame(look);
        };
        document.querySelector(button).click();
        look();
      }),
    [pressed, shown],
  );

async function openAnalysis(browser, { origin, storageState }, { sections }) {
  const context = await browser.newContext({
    viewport: { width: 412, height: 892 },
    locale: 'en-US',
    storageState,
  });
  const page = await context.newPage();
  await page.route(/\/mocktests\/6104\/(analysis|questions\/results)\//, async (route) => {
    const response = await route.fetch();
    const record = await response.json();
    const json = { ...record, sections: record.sections.filter(({ id }) => sections.includes(id)) };
    await route.fulfill({ response, json });
  });
  await page.goto(`${origin}${RESULT}`);
  await page.locator(`${control('result.analysis')}:not([aria-disabled=true])`).waitFor();
  await page.waitForTimeout(2500);

  const topics = await timeFrom(page, STEPS.topics);
  await page.waitForTimeout(1000);
  const questions = await timeFrom(page, STEPS.questions);
  await page.waitForTimeout(1000);
  await page.evaluate(watchFrames);
  await page.mouse.move(200, 500);
  for (let turn = 0; turn < 10; turn += 1) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(50);
  }
  const frame = await page.evaluate(() => window.longestFrame);
  await context.close();
  return { topics, questions, frame };
}

/** Says whether the analysis of a long mock test opens as quickly as that of a short one. */
export async function benchAnalysis(browser, app) {
  const runs = EXAMS.map(() => []);
  for (let run = 0; run < 7; run += 1) {
    for (const [index, exam] of EXAMS.entries()) {
      runs[index].push(await openAnalysis(browser, app, exam));
    }
  }
  console.log('\nAnalysis of a mock test');
  for (const [index, { questions }] of EXAMS.entries()) {
    const medianOf = (step) => ms(median(runs[index].map((times) => times[step])));
    console.log(
      `  ${`${questions} questions`.padEnd(14)} topics after ${medianOf('topics')}, questions after ${medianOf('questions')}; the longest frame while scrolling takes ${medianOf('frame')}`,
    );
  }
}
