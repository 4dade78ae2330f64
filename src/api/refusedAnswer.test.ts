import {
  buildRateLimitMessage,
  getUserFriendlyErrorMessage,
  parseLocalizationKey,
  parseRetryAfter,
} from './refusedAnswer';

test.each([
  [500, '{"detail":"The exam is closed"}', 'The exam is closed'],
  [400, '{"error":{"code":7}}', '{"code":7}'],
  [400, '{"error_message":"","message":["First","Second"]}', 'First'],
  [400, '{"non_field_errors":["Wrong code"]}', 'Wrong code'],
  [400, '{"email":["Enter a valid address."]}', 'email: Enter a valid address.'],
  [
    400,
    '{"code":12,"email":["Enter a valid address."]}',
    'Something went wrong. Please try again.',
  ],
  [500, '<html>', 'Server error. Please try again later.'],
  [404, '', 'Something went wrong. Please try again.'],
])('a %i with the body %s reads "%3$s"', (status, body, message) => {
  expect(getUserFriendlyErrorMessage(status, body)).toBe(message);
});

test.each([
  ['{"error":{"localization_key":" chat.limit "}}', 'chat.limit'],
  ['{"key":"","error":{"title_key":"chat.title"}}', 'chat.title'],
  ['{"error":"chat.limit"}', undefined],
  ['not JSON', undefined],
])('the key named by %s is %s', (body, key) => {
  expect(parseLocalizationKey(body)).toBe(key);
});

test.each([
  ['120', 120, "You've hit the chat limit. Please try again in about 2 minutes."],
  ['61', 61, "You've hit the chat limit. Please try again in about 2 minutes."],
  ['60', 60, "You've hit the chat limit. Please try again in about 1 minute."],
  ['45', 45, "You've hit the chat limit. Please try again in 45 seconds."],
  ['1', 1, "You've hit the chat limit. Please try again in 1 second."],
  ['Wed, 01 Jan 2020 00:00:00 GMT', 0, "You've hit the chat limit. Please try again later."],
  ['-5', undefined, "You've hit the chat limit. Please try again later."],
  ['1.5', undefined, "You've hit the chat limit. Please try again later."],
  [null, undefined, "You've hit the chat limit. Please try again later."],
])('"Retry-After: %s" means %s s', (header, seconds, message) => {
  expect(parseRetryAfter(header)).toBe(seconds);
  expect(buildRateLimitMessage(seconds)).toBe(message);
});
