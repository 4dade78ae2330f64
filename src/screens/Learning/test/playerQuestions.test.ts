import { toPlayerQuestions } from './playerQuestions';

const stored = {
  id: 5,
  question_image: null,
  choices_number: 5,
  correct_choice: null,
  selected_choice: null,
  is_seen: false,
  course: null,
};

test.each([
  [' https://tovrin.example/a?b#c ', 'https://tovrin.example/a?b#c'],
  ['HTTPS://tovrin.example', 'HTTPS://tovrin.example'],
  ['http://tovrin.example', undefined],
  ['https://user@tovrin.example', undefined],
  ['https://tovrin.example/a b', undefined],
  ['  ', undefined],
  [null, undefined],
])('the publisher’s page %j opens as %j', (destination_url, url) => {
  const publisher = { name: 'Tovrin', logo: null, is_sponsored: true, destination_url };
  const [question] = toPlayerQuestions([stored], new Map([[5, { answerMedia: '', publisher }]]));
  expect(question).toMatchObject({ id: '5', image: '', correctChoice: 0, answerMedia: undefined });
  expect(question?.publisher?.url).toBe(url);
});
