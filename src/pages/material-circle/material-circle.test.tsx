import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import * as Clipboard from 'expo-clipboard';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { holdClock, logIn, pass, world } from '~/test/world';
import MaterialCircle from './index';

jest.mock('expo-clipboard');
const mockSave = jest.fn(async (_address: string) => true);
jest.mock('~/platform/photoFiles', () => ({ saveToAlbum: (address: string) => mockSave(address) }));
const mockSend = jest.fn(async (_addresses: string[]) => true);
jest.mock('~/platform/wechat', () => ({
  wechat: { isInstalled: () => true, sendImages: (addresses: string[]) => mockSend(addresses) },
}));

const COUNT = '/distribution/goods-matter/matter-recommend-num';
const counted = () => world.sandbox.calls.filter(({ url }) => url === COUNT).length;
const first = async (name: string) => (await screen.findAllByLabelText(name))[0] as never;

beforeEach(async () => {
  await logIn();
  world.sandbox.control('make a distributor');
  session.isDistributor = '1';
  mockSave.mockReset().mockResolvedValue(true);
});

test('the text is copied, chosen pictures are saved, and only saved ones are reported and counted', async () => {
  openScreen(MaterialCircle);
  fireEvent.press(await first('保存图片'));
  fireEvent.press(await screen.findByLabelText('选择图片1'));
  expect(Clipboard.setStringAsync).toHaveBeenCalledWith(expect.stringContaining('今日推荐'));
  mockSave.mockResolvedValue(false);
  fireEvent.press(screen.getByText('保存'));
  await waitFor(() => expect(world.tips).toEqual(['保存失败，请允许访问相册后再试']));
  expect(counted()).toBe(0);
  expect(mockSave).toHaveBeenCalledTimes(2);

  await pass(0);
  mockSave.mockResolvedValue(true);
  fireEvent.press(screen.getByText('保存'));
  await waitFor(() => expect(world.tips.at(-1)).toBe('文案已复制，图片已保存'));
  // The sandbox starts with three recommendations, and this is the fourth.
  await screen.findByText('4');
  expect(counted()).toBe(1);
});

test('for Moments the pictures are saved first, and a friend gets the chosen ones', async () => {
  openScreen(MaterialCircle);
  fireEvent.press(await first('分享到朋友圈'));
  fireEvent.press(await screen.findByText('分享至朋友圈'));
  fireEvent.press(await screen.findByText('立即分享'));
  fireEvent.press(await first('分享到微信'));
  for (const number of [1, 2, 3]) fireEvent.press(await screen.findByLabelText(`选择图片${number}`));
  fireEvent.press(screen.getByText('分享给微信好友'));
  await waitFor(() => expect(world.tips).toEqual(['请选择要分享的图片']));
  fireEvent.press(screen.getByLabelText('选择图片2'));
  await pass(0);
  mockSend.mockResolvedValueOnce(false);
  fireEvent.press(screen.getByText('分享给微信好友'));
  await waitFor(() => expect(world.tips.at(-1)).toBe('分享失败'));
  expect(mockSend.mock.calls.at(-1)?.[0]).toHaveLength(1);
  expect(counted()).toBe(1);
});

test('the other tab loads once, after the last tap, and a text without pictures can be shared too', async () => {
  holdClock();
  openScreen(MaterialCircle);
  await screen.findAllByText(/今日推荐/);
  const questions = () =>
    world.sandbox.calls
      .filter(({ url }) => url.endsWith('/page/new'))
      .map(({ body }) => body as { matterType: number; pageNum: number })
      .filter(({ pageNum }) => pageNum === 0);
  const before = questions().length;
  for (const tab of ['素材推广', '商品推荐', '素材推广']) fireEvent.press(screen.getByText(tab));
  await pass(900);
  expect(questions()).toHaveLength(before);
  await pass(500);
  expect(questions().slice(before)).toMatchObject([{ matterType: 1 }]);
  const [last] = (await screen.findAllByLabelText('保存图片')).slice(-1);
  fireEvent.press(last as never);
  await screen.findByText('该素材没有图片，粘贴文案即可分享');
});

test('a long text is folded, and a disabled distributor sees no goods to share', async () => {
  world.sandbox.control('disable a distributor', { reason: '违规推广' });
  openScreen(MaterialCircle);
  await screen.findAllByText(/今日推荐/);
  await pass(50);
  expect(screen.queryByText(/^分享赚/)).toBeNull();
  const [whole] = screen.getAllByTestId('whole-text', { includeHiddenElements: true });
  fireEvent(whole as never, 'layout', { nativeEvent: { layout: { height: 100 } } });
  fireEvent.press(screen.getByText('全文'));
  await screen.findByText('收起');
});
