import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { msg } from '../../../core/msg';
import { store } from '../../../core/state/slice';
import { world } from '../../../test/world';
import { sentinelMain } from './constant';
import Sentinel from './index';

const open = () =>
  render(
    <Provider store={store}>
      <Sentinel />
    </Provider>,
  );

test('shows the mall’s own picture and leads back; the next opening starts without a picture', async () => {
  const opened: unknown[] = [];
  const off = msg.on('router: goToNext', (destination) => opened.push(destination));
  const { unmount } = open();
  await waitFor(() => expect(sentinelMain.read()).toEqual({ isReady: true, imageSrc: '/pictures/1f6a6.webp' }));
  fireEvent.press(screen.getByText('返回首页'));
  expect(opened).toEqual([{ routeName: 'Main' }]);
  unmount();
  expect(sentinelMain.read()).toEqual({ isReady: false, imageSrc: '' });
  off();
});

test('without a picture the way back still works', async () => {
  world.sandbox.fail('/mobile/config/busyImage', 'no connection');
  open();
  await waitFor(() => expect(sentinelMain.read().isReady).toBe(true));
  screen.getByText('返回首页');
});
