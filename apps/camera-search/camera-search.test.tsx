import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { barcodeOf } from '~/sandbox/cameraSearch';
import { skuOf } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, pass, world } from '~/test/world';
import CameraSearch from './index';

jest.mock('expo-camera', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  return {
    CameraView: ({ ref }: { ref: unknown }) => {
      useImperativeHandle(ref, () => ({ takePictureAsync: async () => ({ uri: 'file:///tea.jpg' }) }));
      return null;
    },
  };
});
let mockGranted = true;
jest.mock('~/platform/permissions', () => ({
  hasPermissions: async () => mockGranted,
  requestPermission: async () => mockGranted,
}));
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  manipulateAsync: jest.fn(async (uri: string) => ({ uri, base64: 'picture' })),
}));

const cameras = () => screen.UNSAFE_queryAllByType(jest.requireMock('expo-camera').CameraView);
const camera = () => cameras()[0]?.props as { onBarcodeScanned?: (code: object) => void };
async function open() {
  openScreen(CameraSearch, {}, 'CameraSearch');
  await waitFor(() => expect(cameras()).toHaveLength(1));
}
const goodsOf = (skuId: string) => skuOf(skuId).goods.goodsId;
const left = () => emitted('router: back').length;

test('a photo leads to similar goods, or to a message if there are none', async () => {
  await open();
  fireEvent.press(screen.getByLabelText('拍照搜索'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  expect(world.opened).toMatchObject([
    { routeName: 'GoodsListWithoutBottom', searchIdList: expect.arrayContaining([goodsOf(known.plain)]) },
  ]);
  world.sandbox.control('what photos show');
  fireEvent.press(await screen.findByLabelText('拍照搜索'));
  await waitFor(() => expect(world.tips).toEqual(['没有找到相关商品']));
});

test('the camera opens when the user returns from allowing it in the settings', async () => {
  mockGranted = false;
  const { leave, comeBack } = openScreen(CameraSearch, {}, 'CameraSearch');
  await screen.findByLabelText('打开相机权限');
  expect(cameras()).toHaveLength(0);
  leave();
  mockGranted = true;
  await comeBack();
  await waitFor(() => expect(cameras()).toHaveLength(1));
  expect(screen.queryByLabelText('打开相机权限')).toBeNull();
});

test('an unreadable picture is reported, and the camera opens again', async () => {
  jest.requireMock('expo-image-manipulator').manipulateAsync.mockRejectedValueOnce(new Error('broken'));
  await open();
  fireEvent.press(screen.getByLabelText('拍照搜索'));
  await waitFor(() => expect(world.tips).toEqual(['无法读取这张图片，请换一张']));
  expect(screen.getByLabelText('拍照搜索')).toBeTruthy();
  expect(asked()).toEqual([]);
});

const takePhoto = () => fireEvent.press(screen.getByLabelText('拍照搜索'));
const scan = () => {
  fireEvent.press(screen.getByText('扫一扫'));
  act(() => camera().onBarcodeScanned?.({ data: barcodeOf(known.video), type: 'ean13' }));
};
test.each([
  ['was cancelled', takePhoto, async () => fireEvent.press(await screen.findByLabelText('取消')), 'seachimage'],
  ['ended with the scan', scan, () => fireEvent.press(screen.getByLabelText('返回')), 'barcode'],
])('a search that %s opens nothing', async (_, begin, end, path) => {
  const { answer } = world.sandbox;
  let release: (() => void) | undefined;
  world.sandbox.answer = async (call) => {
    await new Promise<void>((resolve) => {
      release = resolve;
    });
    return answer(call);
  };
  await open();
  begin();
  await waitFor(() => expect(release).toBeDefined());
  await end();
  release?.();
  await waitFor(() => expect(asked()).toEqual([`POST /aliimage/${path}`]));
  await pass(20);
  expect([world.opened, world.tips]).toEqual([[], []]);
});

test('a barcode is looked up once, and the arrow first ends the scan', async () => {
  await open();
  expect(camera().onBarcodeScanned).toBeUndefined();
  fireEvent.press(screen.getByText('扫一扫'));
  fireEvent.press(screen.getByLabelText('返回'));
  expect(left()).toBe(0);
  fireEvent.press(screen.getByText('扫一扫'));
  const code = { data: barcodeOf(known.video), type: 'ean13' };
  act(() => {
    camera().onBarcodeScanned?.(code);
    camera().onBarcodeScanned?.(code);
  });
  await waitFor(() => expect(world.opened).toMatchObject([{ searchIdList: [goodsOf(known.video)] }]));
  expect(asked()).toEqual(['POST /aliimage/barcode']);
  fireEvent.press(screen.getByLabelText('返回'));
  expect(left()).toBe(1);
});
