import { act, render } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { PageView } from './pageView';

jest.mock('react-native-webview', () => ({ WebView: jest.fn() }));
const outside = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
const goBack = jest.fn();

const OWN = 'https://forms.tovrin.example/delete';
const STRANGE = 'https://evil.example/';

type Props = Record<
  'onLoadStart' | 'onLoad' | 'onShouldStartLoadWithRequest',
  (event: object) => unknown
>;

/** What the phone's own view does with a page. */
function openPage(uri: string) {
  let props = {} as Props;
  jest
    .mocked(WebView as unknown as (given: Props & { ref: object }) => null)
    .mockImplementation(({ ref, ...given }) => {
      Object.assign(ref, { current: { goBack } });
      props = given;
      return null;
    });
  render(<PageView source={{ uri }} />);
  const tell = (event: 'onLoadStart' | 'onLoad', url: string) =>
    act(() => void props[event]({ nativeEvent: { url } }));
  return {
    leadTo: (url: string) => props.onShouldStartLoadWithRequest({ url }),
    begin: (url: string) => tell('onLoadStart', url),
    load: (url: string) => tell('onLoad', url),
  };
}

beforeEach(() => jest.clearAllMocks());

test('one of our pages leads to a stranger’s in the browser', () => {
  const page = openPage(OWN);
  page.load(OWN);
  expect(page.leadTo('https://tovrin.example/tr/sss/')).toBe(true);
  expect(page.leadTo(STRANGE)).toBe(false);
  expect(outside.mock.calls).toEqual([[STRANGE]]);

  // The view has not waited for the answer.
  page.begin(STRANGE);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test.each([
  ['redirects', OWN, undefined],
  ['leads on from a stranger’s page', STRANGE, STRANGE],
])('what a feature opens %s inside the app', (_, address, loaded) => {
  const page = openPage(address);
  if (loaded) page.load(loaded);
  expect(page.leadTo('https://other.example/')).toBe(true);
  page.begin('https://other.example/');
  expect(outside).not.toHaveBeenCalled();
  expect(goBack).not.toHaveBeenCalled();
});
