import { fireEvent, render, screen } from '@testing-library/react-native';
import { phoneCountries } from '@/utils/countries/countrySections';
import { InputPhone, type InputPhoneProps, type PhoneValue } from './inputPhone';

const countries = phoneCountries('en_us').all.filter(({ code }) => ['tr', 'gb'].includes(code));

const onCountryChange = jest.fn();
let reported: PhoneValue[] = [];
beforeEach(() => {
  reported = [];
  onCountryChange.mockClear();
});

const field = (props: Partial<InputPhoneProps>) => (
  <InputPhone
    countries={countries}
    defaultCountry="tr"
    labels={{}}
    testID="phone"
    onCountryChange={onCountryChange}
    onValueChange={(value) => reported.push(value)}
    {...props}
  />
);
const type = (text: string) => fireEvent.changeText(screen.getByTestId('phone'), text);
const shown = () => screen.getByTestId('phone').props.value;

test('a stored number is shown in national form and reported once; an empty field is silent', () => {
  render(field({}));
  expect(reported).toEqual([]);
  render(field({ defaultValue: '+905012345678' }));
  expect(shown()).toBe('501 234 56 78');
  expect(reported).toEqual([
    {
      value: '501 234 56 78',
      digits: '5012345678',
      country: 'tr',
      e164: '+905012345678',
      isValid: true,
      isPossible: true,
    },
  ]);
});

test.each([
  ['letters are dropped', '501', '501x', '501'],
  ['a separator inside the number comes back', '5012345', '5012 345', '501 234 5'],
  ['one digit too many is refused', '5012345678', '501 234 56 789', '501 234 56 78'],
  ['a number of an unlisted country stays as it is', '', '+12015550123', '+1 201 555 0123'],
  ['the own country may be typed out', '', '+90501', '501'],
])('%s', (_, defaultValue, text, result) => {
  render(field({ defaultValue }));
  type(text);
  expect(shown()).toBe(result);
  expect(onCountryChange).not.toHaveBeenCalled();
});

test('a number of another listed country brings its country along', () => {
  render(field({}));
  type('+447400123456');
  expect(shown()).toBe('7400 123456');
  expect(reported).toMatchObject([{ digits: '7400123456', country: 'gb', e164: '+447400123456' }]);
  expect(onCountryChange.mock.calls).toEqual([['gb']]);
});

test('a country held by the caller changes only when the caller says so', () => {
  render(field({ country: 'tr' }));
  type('+447400123456');
  expect(shown()).toBe('+44 7400 123456');
  expect(onCountryChange.mock.calls).toEqual([['gb']]);
  screen.rerender(field({ country: 'gb' }));
  expect(shown()).toBe('7400 123456');
  expect(reported.map(({ country, digits }) => [country, digits])).toEqual([
    ['tr', '+447400123456'],
    ['gb', '7400123456'],
  ]);
});
