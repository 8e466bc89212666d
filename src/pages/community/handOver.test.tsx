import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { balance } from '~/sandbox/ledgers';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import CommunityOrderList from './group-order-list';
import ScanCode from './scan-code';

let mockGranted = true;
const mockSeen = { picture: 'on a picture' as string | undefined };
jest.mock('expo-camera', () => ({
  CameraView: () => null,
  scanFromURLAsync: async () => (mockSeen.picture ? [{ data: mockSeen.picture }] : []),
}));
jest.mock('~/platform/permissions', () => ({
  hasPermissions: async () => mockGranted,
  requestPermission: async () => mockGranted,
}));
jest.mock('~/platform/photos', () => ({ pickPhoto: async () => ({ uri: 'file:///code.jpg' }) }));

const order = (values?: Record<string, string>) => String(world.sandbox.control('a neighbour orders', values));
const money = () => balance(world.sandbox.mall, 'balance', 'c1001');
const writtenOff = () => world.sandbox.calls.filter(({ url }) => url === '/community/trade/write/off/order');
async function scan(data: string): Promise<void> {
  const cameras = () => screen.UNSAFE_queryAllByType(jest.requireMock('expo-camera').CameraView);
  await waitFor(() => expect(cameras()).toHaveLength(1));
  act(() => cameras()[0]?.props.onBarcodeScanned({ data }));
}

beforeEach(async () => {
  mockGranted = true;
  await logIn();
});

test('a leader finds a neighbour’s order, calls him, hands out the goods without a code and gets his commission', async () => {
  order();
  order({ isPaid: '0' });
  const before = money();
  openScreen(CommunityOrderList, {}, 'CommunityOrderList');
  await screen.findByText(/罗一鸣 136\*{4}0402/);
  expect(screen.getAllByText('无码核销')).toHaveLength(1);
  fireEvent.changeText(screen.getByPlaceholderText('输入商品/顾客名称搜索'), '沈阿姨');
  await waitFor(() => expect(screen.queryByText(/罗一鸣/)).toBeNull());
  fireEvent.press(await screen.findByText('通知取货'));
  await screen.findByText('待自提');
  expect(money()).toBe(before);
  fireEvent.press(screen.getByText('无码核销'));
  await screen.findByText('已完成');
  expect(money()).toBeGreaterThan(before);
  expect(screen.queryByText('核销')).toBeNull();
  expect(world.tips).toEqual(['操作成功', '操作成功']);
});

test('a scanned code hands out the order on the screen, once, whatever is typed meanwhile', async () => {
  const [first, second] = [order(), order()];
  openScreen(ScanCode, {}, 'ScanCode');
  await scan(first);
  fireEvent.press(screen.getByText('切换扫码'));
  await scan(second);
  // The camera has read the second code too soon after the first, so it is ignored.
  fireEvent.press(screen.getByLabelText('手动输入码'));
  const field = screen.getByLabelText('核销码');
  expect(field.props.value).toBe(first);
  expect(asked()).not.toContainEqual(expect.stringContaining('pickup/details'));
  fireEvent.press(screen.getByText('确定'));
  await screen.findByText(/沈阿姨/);
  fireEvent.changeText(field, second);
  holdClock();
  fireEvent.press(screen.getByText('核销', { includeHiddenElements: false }));
  await pass(500);
  fireEvent.press(screen.getByText('核销', { includeHiddenElements: false }));
  await pass(1_000);
  expect(writtenOff().map(({ body }) => body)).toEqual([{ writeOffCode: first }]);
  expect(world.tips).toEqual(['核销成功']);
  expect(emitted('router: back')).toHaveLength(1);
});

test('an order that another phone has handed out closes here, and an order stays open while its request is under way', async () => {
  const [first, second] = [order(), order()];
  const view = openScreen(ScanCode, {}, 'ScanCode');
  fireEvent.press(screen.getByLabelText('手动输入码'));
  const lookUp = async (code: string) => {
    fireEvent.changeText(screen.getByLabelText('核销码'), code);
    fireEvent.press(screen.getByText('确定'));
    await screen.findByText('提货订单');
  };
  await lookUp(first);
  await ask('POST /community/trade/write/off/order', { body: { writeOffCode: first } });
  view.leave();
  await view.comeBack();
  await waitFor(() => expect(screen.queryByText('提货订单')).toBeNull());
  expect(world.tips).toEqual(['该订单已核销']);

  await lookUp(second);
  world.sandbox.fail('/community/trade/write/off/order', { late: 100 }, 1);
  fireEvent.press(screen.getByText('核销', { includeHiddenElements: false }));
  fireEvent.press(screen.getByLabelText('关闭'));
  screen.getByText('提货订单');
  await waitFor(() => expect(world.tips.at(-1)).toBe('核销成功'));
});

test('unknown codes leave the leader on the screen, and without a camera he can type', async () => {
  mockGranted = false;
  openScreen(ScanCode, {}, 'ScanCode');
  await screen.findByText('暂时无法获取到相机和麦克风授权');
  fireEvent.press(screen.getByLabelText('照片'));
  await waitFor(() => expect(world.alerts).toEqual(['提示 暂时无法获取到相册授权']));
  fireEvent.press(screen.getByLabelText('手动输入码'));
  fireEvent.press(screen.getByText('确定'));
  await waitFor(() => expect(world.tips).toEqual(['请输入核销码']));
  fireEvent.changeText(screen.getByLabelText('核销码'), '12345');
  await pass(0);
  fireEvent.press(screen.getByText('确定'));
  await waitFor(() => expect(world.tips).toEqual(['请输入核销码', '核销码不存在，请核对后重试']));
  screen.getByDisplayValue('12345');
});

test('a code can be read from a picture', async () => {
  openScreen(ScanCode, {}, 'ScanCode');
  mockSeen.picture = undefined;
  fireEvent.press(screen.getByLabelText('照片'));
  await waitFor(() => expect(world.tips).toEqual(['请检查核销码是否正确']));
  mockSeen.picture = '0700';
  fireEvent.press(screen.getByLabelText('照片'));
  await screen.findByDisplayValue('0700');
});
