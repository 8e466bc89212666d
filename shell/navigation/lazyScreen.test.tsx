import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { lazyScreen } from './lazyScreen';

test('a screen appears when another instance has loaded its code meanwhile', () => {
  const module = { default: () => <Text>there</Text> };
  // The code arrives between the second instance's render and its effects.
  // biome-ignore lint/suspicious/noThenProperty: a promise that resolves at once
  const load = () => ({ then: (take: (loaded: typeof module) => void) => take(module) }) as Promise<typeof module>;
  const Screen = lazyScreen(load);
  render(
    <>
      <Screen />
      <Screen />
    </>,
  );
  expect(screen.getAllByText('there')).toHaveLength(2);
});

test('a screen whose code failed to load can be left or tried again', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const load = jest.fn(async () => ({ default: () => <Text>there</Text> }));
  load.mockRejectedValueOnce(new Error('no connection'));
  const Screen = lazyScreen(load);
  render(<Screen />);
  await screen.findByLabelText('返回');
  fireEvent.press(screen.getByText('刷新重试'));
  await screen.findByText('there');
  jest.restoreAllMocks();
});

test('preloaded code is shown at the first render', async () => {
  const Screen = lazyScreen(async () => ({ default: () => <Text>there</Text> }));
  Screen.preload();
  await Promise.resolve();
  render(<Screen />);
  screen.getByText('there');
});
