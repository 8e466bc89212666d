import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { world } from '~/test/world';
import StoreFile from './index';
import { StoreFileStore } from './store';

const PRIVATE = '/runo-prod-pic-private/licence-1101.webp';
const PUBLIC = '/pictures/1f4dc.webp';

test('a private paper gets its own link, and the last tapped one is shown', async () => {
  const store = new StoreFileStore();
  const viewed = () => store.state().get('viewed');
  await store.view(PRIVATE);
  const link = viewed();
  expect(link).toMatch(/^(?!.*private).+/);
  world.sandbox.fail('/fileAuthorPath', { late: 20 }, 1);
  const slow = store.view(PRIVATE);
  expect(viewed()).toBeUndefined();
  await store.view(PUBLIC);
  await slow;
  expect(viewed()).toBe(PUBLIC);
});

test('a refused link is reported, and the loading indicator disappears', async () => {
  world.sandbox.fail('/fileAuthorPath', { code: 'K000001', message: '文件不存在' });
  openScreen(StoreFile, { storeId: 1101 });
  fireEvent.press(await screen.findByLabelText('企业自传资质'));
  fireEvent.press(await screen.findByLabelText('营业执照1'));
  await waitFor(() => expect(world.tips).toEqual(['获取下载链接失败']));
  expect(screen.queryByLabelText('加载中')).toBeNull();
});
