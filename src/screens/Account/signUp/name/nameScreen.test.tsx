import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { NameScreen } from './nameScreen';

// Its colour is a variable of the theme, which tests don't have.
jest.mock('lucide-react-native/icons/arrow-right', () => 'ArrowRight');

const signUp = useOnboardingStore.getState;
const input = () => screen.getByTestId('onboarding.name.nameInput');
const error = () => screen.queryByTestId('onboarding.name.nameError');
const next = () => screen.getByRole('button', { name: 'Continue' });

const open = () =>
  renderRouter(
    { 'onboarding/name': NameScreen, 'onboarding/country-select': () => null },
    { initialUrl: '/onboarding/name' },
  );
const type = (text: string) => {
  fireEvent.changeText(input(), text);
  act(() => jest.advanceTimersByTime(600));
};

beforeEach(() => {
  jest.useFakeTimers();
  signUp().resetOnboarding();
});
afterEach(() => jest.useRealTimers());

test('a name is judged once the student wants to go on, and then with every letter', () => {
  const view = open();
  type('Ayşe😀');
  expect(input().props.value).toBe('Ayşe');
  expect(error()).toBeNull();
  fireEvent.press(next());
  expect(error()).toHaveTextContent('Your surname is missing. Add it after your first name.');
  type('Ayşe  K');
  expect(error()).toHaveTextContent('Your surname needs at least 2 letters.');
  type('Ayşe  Kaya ');
  expect(error()).toBeNull();
  fireEvent.press(next());
  expect(signUp().name).toBe('Ayşe Kaya');
  expect(view.getPathname()).toBe('/onboarding/country-select');
});

test('a name that the server has refused can’t be sent again', () => {
  signUp().setName('Ayşe Kaya');
  signUp().setNameRefusal('first_name_too_long');
  open();
  expect(error()).toHaveTextContent('Your first name can be up to 30 characters.');
  expect(next()).toBeDisabled();
  type('Ayşe Kay');
  expect(error()).toBeNull();
  expect(next()).toBeEnabled();
});
