import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { emitted, logIn, world } from '~/test/world';
import { exchange } from './exchange';
import { GoodsChoose } from './GoodsChoose';
import { changeNum, changeSpecDetail, createImmutableData, type PointsContext } from './model';

const [RED, BLUE, GREEN] = [1, 2, 3];
const cups: PointsContext = {
  skuId: 'red',
  pointsGoodsId: 12,
  goodsInfos: [
    { goodsInfoId: 'red', mockSpecDetailIds: [RED], stock: 0, count: 5 },
    { goodsInfoId: 'blue', mockSpecDetailIds: [BLUE], stock: 9 },
    { goodsInfoId: 'green', mockSpecDetailIds: [GREEN], stock: 9 },
  ],
  goodsSpecs: [{ specId: 1 }],
  goodsSpecDetails: [RED, BLUE, GREEN].map((specDetailId) => ({ specId: 1, specDetailId })),
  pointsGoodsList: [
    { pointsGoodsId: '11', goodsInfoId: 'red', stock: 3 },
    { pointsGoodsId: '12', goodsInfoId: 'red', stock: 3 },
    { pointsGoodsId: '13', goodsInfoId: 'blue', stock: 0 },
  ],
};

test('the goods to exchange are those of the chosen SKU', () => {
  const opened = createImmutableData(cups);
  expect(opened.pointsGoods).toMatchObject({ pointsGoodsId: '12', num: 1 });
  const more = changeNum(opened, 3);
  expect(more.pointsGoods?.num).toBe(3);
  expect(changeSpecDetail(more, BLUE, 0).pointsGoods).toMatchObject({ pointsGoodsId: '13', num: 0 });
  expect(changeSpecDetail(more, null, 0).pointsGoods).toBeUndefined();
  expect(changeSpecDetail(more, GREEN, 0).pointsGoods).toBeUndefined();
  expect(changeSpecDetail(changeSpecDetail(more, BLUE, 0), RED, 0).pointsGoods?.num).toBe(3);
});

test('the choice and the count survive a reload of the goods, up to their stock', () => {
  const green = (stock: number): PointsContext => ({
    ...cups,
    pointsGoodsList: [{ pointsGoodsId: '14', goodsInfoId: 'green', stock }],
  });
  const chosen = changeNum(changeSpecDetail(createImmutableData(green(9)), GREEN, 0), 7);
  const fewer = createImmutableData(green(5), chosen);
  const none = createImmutableData(green(0), fewer);
  const again = createImmutableData(green(9), none);
  expect([fewer, none, again].map(({ pointsGoods }) => pointsGoods?.num)).toEqual([5, 0, 1]);
  const withoutGreen = { ...green(9), goodsInfos: cups.goodsInfos?.slice(0, 2) };
  expect(createImmutableData(withoutGreen, chosen).choice.goodsInfo?.goodsInfoId).toBe('red');
});

describe('the chooser', () => {
  const pointsGoodsId = `p${known.pointsGoods}`;
  const CONFIRM = { routeName: 'PointsOrderConfirm', params: { pointsGoodsId, num: 4 } };
  const changeSpecVisible = jest.fn();
  const dataCallBack = jest.fn();
  const asked = () => world.sandbox.calls.filter(({ url }) => url === '/pointsTrade/exchange').map(({ body }) => body);

  beforeEach(async () => {
    jest.clearAllMocks();
    const { context } = await ask('GET /goods/points/spu/:pointsGoodsId', { pointsGoodsId });
    const data = { ...context, skuId: known.pointsGoods, pointsGoodsId };
    render(<GoodsChoose visible data={data} changeSpecVisible={changeSpecVisible} dataCallBack={dataCallBack} />);
  });
  const press = (label: string) => fireEvent.press(screen.getByLabelText(label));
  const exchangeFour = () => {
    fireEvent.changeText(screen.getByLabelText('数量'), '4');
    expect(screen.getByText('5520积分')).toBeTruthy();
    press('立即兑换');
  };

  test('opens the confirmation, and deletes the data of an earlier order', async () => {
    await logIn();
    await storage.set(cache.ORDER_CONFIRM, 'of an earlier order');
    exchangeFour();
    await waitFor(() => expect(world.opened).toEqual([CONFIRM]));
    expect(changeSpecVisible).toHaveBeenCalledWith(false);
    expect(await storage.get(cache.ORDER_CONFIRM)).toBeFalsy();
  });

  test('stays open when the exchange is refused', async () => {
    await logIn();
    world.sandbox.fail('/pointsTrade/exchange', { code: 'K050026', message: '积分商品库存不足' });
    exchangeFour();
    await waitFor(() => expect(world.tips).toEqual(['积分商品库存不足']));
    expect(changeSpecVisible).not.toHaveBeenCalled();
  });

  test('stays open behind the login when the session has expired', async () => {
    await logIn();
    world.sandbox.fail('/pointsTrade/exchange', { code: 'K000015' });
    exchangeFour();
    await waitFor(() => expect(emitted('loginModal:toggleVisible')).toHaveLength(1));
    expect(changeSpecVisible).not.toHaveBeenCalled();
  });

  test('asks a visitor to log in first', async () => {
    exchangeFour();
    await waitFor(() => expect(emitted('loginModal:toggleVisible')).toHaveLength(1));
    expect([changeSpecVisible.mock.lastCall, asked()]).toEqual([[false], []]);
    await logIn();
    emitted('loginModal:toggleVisible')[0]?.callBack?.();
    await waitFor(() => expect(world.opened).toEqual([CONFIRM]));
  });

  test('sends no exchange without goods', async () => {
    await logIn();
    press('松石绿');
    press('立即兑换');
    await exchange(undefined, changeSpecVisible);
    expect([world.tips, asked()]).toEqual([['请先选择采购商品！'], []]);
    press('米白');
    press('关闭');
    await waitFor(() => expect(changeSpecVisible).toHaveBeenCalledWith(false));
    expect(dataCallBack).toHaveBeenCalledWith(
      expect.objectContaining({ goodsInfoId: '9023002' }),
      expect.objectContaining({ pointsGoodsId: 'p9023002' }),
    );
  });
});
