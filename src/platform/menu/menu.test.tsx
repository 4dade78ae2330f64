import { MenuView as PhoneMenuView } from '@expo/ui/community/menu';
import { render, waitFor } from '@testing-library/react-native';
import { renderToImageAsync } from 'expo-font';
import { MenuView } from './index';

jest.mock('@expo/ui/community/menu', () => ({ MenuView: jest.fn(() => null) }));
jest.mock('expo-font', () => ({
  loadAsync: async () => {},
  renderToImageAsync: jest.fn(async () => ({ uri: 'file:///schedule.png' })),
}));

const phoneActions = () => jest.mocked(PhoneMenuView).mock.lastCall?.[0].actions;

it("gives the phone's menu its texts and pictures, at every level", async () => {
  const actions = [
    { id: 'time', title: 'Time', description: 'This week', image: { android: 'schedule' } },
    {
      id: 'folders',
      title: 'Move to folder',
      image: 'folder',
      subactions: [
        { id: 'new', title: 'New folder', image: { android: 'schedule', ios: 'clock' } },
      ],
    },
  ];
  const { rerender } = render(<MenuView actions={actions} />);
  expect(phoneActions()).toMatchObject([{ title: 'Time · This week' }, { id: 'folders' }]);

  const picture = { uri: 'file:///schedule.png' };
  await waitFor(() =>
    expect(phoneActions()).toMatchObject([
      { image: picture },
      { image: undefined, subactions: [{ id: 'new', image: picture }] },
    ]),
  );

  rerender(<MenuView actions={[...actions]} />);
  render(<MenuView actions={actions} />);
  expect(renderToImageAsync).toHaveBeenCalledTimes(1);
  expect(phoneActions()).toMatchObject([{ image: picture }, {}]);
});
