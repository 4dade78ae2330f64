import { router } from 'expo-router';
import { Linking } from 'react-native';
import { openChatLink } from './chatLinks';

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }));
const outside = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);

it.each([
  ['https://tovrin.example/tr/sss/', 'in the app'],
  [' HTTPS://Files.Tovrin.Example/ders.html ', 'in the app'],
  ['https://evil.example/ders-notu.PDF?sig=1', 'in the app'],
  ['https://evil.example/', 'outside'],
  ['https://eviltovrin.example/', 'outside'],
  ['https://tovrin.example.evil.example/', 'outside'],
  ['https://tovrin.example@evil.example/', 'outside'],
  ['https://tovrin.example\\@evil.example/', 'outside'],
  ['http://tovrin.example/', 'outside'],
  ['tel:+905551112233', 'outside'],
  ['javascript:alert(1)', 'nowhere'],
  ['/settings', 'nowhere'],
])('the link %s in an answer opens %s', (address, place) => {
  jest.clearAllMocks();
  openChatLink(address);
  expect(router.push).toHaveBeenCalledTimes(place === 'in the app' ? 1 : 0);
  expect(outside.mock.calls).toEqual(place === 'outside' ? [[address]] : []);
});
