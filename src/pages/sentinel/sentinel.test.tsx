import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { world } from '~/test/world';
import { sentinelMain } from './constant';
import Sentinel from './index';

test('the screen shows the mall’s picture and leads back; the next visit starts without a picture', async () => {
  const { unmount } = openScreen(Sentinel);
  await waitFor(() => expect(sentinelMain.read()).toEqual({ isReady: true, imageSrc: '/pictures/1f6a6.webp' }));
  fireEvent.press(screen.getByText('返回首页'));
  expect(world.opened).toEqual([{ routeName: 'Main' }]);
  unmount();
  expect(sentinelMain.read()).toEqual({ isReady: false, imageSrc: '' });
});

test('without a picture the back button still works', async () => {
  world.sandbox.fail('/mobile/config/busyImage', 'no connection');
  openScreen(Sentinel);
  await waitFor(() => expect(sentinelMain.read().isReady).toBe(true));
  screen.getByText('返回首页');
});
