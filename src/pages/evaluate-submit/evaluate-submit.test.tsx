import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Image } from 'react-native';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, world } from '~/test/world';
import { TYImage } from '~/tykit/image/TYImage';
import EvaluateSubmit from './index';
import { type Draft, type Kind, missing } from './rules';

beforeEach(logIn);

/** Creates an order that the buyer has received. */
function received() {
  const tid = String(world.sandbox.control('place an order'));
  for (const step of ['pay', 'ship', 'receive']) world.sandbox.control(`${step} an order`, { tid });
  return { skuId: known.promotions, tid };
}
const open = (queryType: Kind, goodInfo: object) =>
  openScreen(EvaluateSubmit, { queryType, goodInfo }, 'EvaluateSubmit');
const sent = () =>
  world.sandbox.calls.filter(({ url }) => url === '/goodsEvaluate/add').map(({ body }) => body as Draft);

const none = { goodsScore: null, serverScore: null, logisticsScore: null };
const all = { goodsScore: 5, serverScore: 4, logisticsScore: 5 };
const said = { evaluateScore: 5, evaluateContent: '好' };
test.each<[string, Kind, boolean | number | undefined, object, object, string | undefined]>([
  ['goods alone', 0, 0, said, none, undefined],
  ['no score', 0, 0, {}, none, '商品评分不可为空！'],
  ['a text of blanks', 0, false, { ...said, evaluateContent: ' \n' }, none, '评价晒图文本不可为空！'],
  ['one mark for the store', 0, false, said, { ...none, logisticsScore: 3 }, '商品质量不可为空！'],
  ['two marks', 0, false, said, { ...all, serverScore: null }, '店家服务态度不可为空！'],
  ['marks for a store that is already rated', 0, 1, said, { ...none, logisticsScore: 3 }, undefined],
  ['marks without a store to rate', 0, undefined, said, { ...none, logisticsScore: 3 }, undefined],
  ['a store without goods', 1, 0, {}, all, undefined],
  ['a store with two marks', 1, 0, said, { ...all, logisticsScore: null }, '物流发货速度不可为空！'],
])('%s', (_what, kind, storeTobe, goods, store, told) => {
  const draft = {
    goodsEvaluateAddRequest: goods,
    storeEvaluateAddRequestList: store,
    goodsEvaluateImageAddRequest: [],
  };
  expect(missing(kind, { storeTobe }, draft)).toBe(told);
});

test('a review is sent once, however often the button is pressed', async () => {
  const { tid, skuId } = received();
  open(0, { tid, skuId });
  fireEvent.press(await screen.findByText('提交'));
  await waitFor(() => expect(world.tips).toEqual(['商品评分不可为空！']));
  fireEvent.press(screen.getByLabelText('商品评分4星'));
  fireEvent.changeText(screen.getByLabelText('评价内容'), '很香');
  fireEvent.press(screen.getByText('匿名评价'));
  world.sandbox.fail('/goodsEvaluate/add', 'lost answer');
  fireEvent.press(screen.getByText('提交'));
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看评价中心']));
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(world.tips).toContain('提交成功！'));
  fireEvent.press(screen.getByText('提交'));
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'EvaluateCenter', queryType: 0 }]);
  expect(emitted('router: refreshRoute')).toEqual([{ routeName: 'EvaluateCenter' }]);
  expect(sent()).toEqual([
    {
      storeEvaluateAddRequestList: { ...none, orderNo: tid },
      goodsEvaluateAddRequest: {
        evaluateScore: 4,
        evaluateContent: '很香',
        isAnonymous: 1,
        goodsInfoId: skuId,
        orderNo: tid,
      },
      goodsEvaluateImageAddRequest: [],
    },
  ]);
});

test('a store can be rated alone', async () => {
  const { tid } = received();
  open(1, { tid });
  await screen.findByText('物流发货速度');
  expect(screen.queryByText('商品评分')).toBeNull();
  for (const mark of ['商品质量', '店家服务态度', '物流发货速度']) fireEvent.press(screen.getByLabelText(`${mark}5星`));
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(world.tips).toEqual(['提交成功！']));
});

test('a buyer who looked elsewhere while his review was being sent is led on when he comes back', async () => {
  const { leave, comeBack } = open(0, received());
  fireEvent.press(await screen.findByLabelText('商品评分4星'));
  fireEvent.changeText(screen.getByLabelText('评价内容'), '很香');
  world.sandbox.fail('/goodsEvaluate/add', { late: 60 });
  fireEvent.press(screen.getByText('提交'));
  leave();
  await waitFor(() => expect(world.tips).toEqual(['提交成功！']));
  expect(world.opened).toEqual([]);
  await comeBack();
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'EvaluateCenter', queryType: 0 }]);
});

test('a review is readable although its pictures fail to load', async () => {
  jest
    .spyOn(Image, 'getSize')
    .mockImplementation(((uri: string, found: (...size: number[]) => void, lost: () => void) =>
      uri.includes('wide') ? found(1_000, 500) : lost()) as typeof Image.getSize);
  world.sandbox.fail('/goodsEvaluate/getEvaluate', {
    code: 'K000000',
    context: {
      evaluateId: '1',
      evaluateContent: '很香',
      goodsEvaluateImageVOS: [{ artworkUrl: '/wide.png' }, { artworkUrl: '/gone.png' }],
    },
  });
  open(2, received());
  await screen.findByText('很香');
  expect(screen.queryByText('提交')).toBeNull();
  const pictures = screen.UNSAFE_getAllByType(TYImage).slice(-2);
  const shapes = pictures.map(({ props: { style } }) => style.width / style.height);
  expect(shapes).toEqual([2, 1]);
});

test('a failed page can be loaded again', async () => {
  world.sandbox.fail('/goodsEvaluate/getGoodsAndStore', 'no connection', 1);
  open(0, received());
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('匿名评价');
});
