import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { emitted, holdClock, logIn, pass, world } from '~/test/world';
import { CartCounter } from './CartCounter';
import { changeCart } from './changeCart';
import { purchaseDelete, purchaseNumAdd, purchaseNumChange, purchaseNumGoodsInfo } from './customerCart';
import { GoodsNum } from './GoodsNum';
import { type CountedGoods, handleValue } from './startSale';

const inCart = async () => (await purchaseNumGoodsInfo()).goodsInfos;
const bodies = () => world.sandbox.calls.filter(({ url }) => url.startsWith('/site/purchase?')).map(({ body }) => body);
const press = (label: string) => fireEvent.press(screen.getByLabelText(label));

describe('purchase requests', () => {
  beforeEach(logIn);
  const place = (model: string) =>
    Promise.all([storage.set(cache.INDEX_MODEL, model), storage.setJson(cache.LOCATE_INFO, { storeId: 7 })]);

  test('name the store of goods from nearby', async () => {
    await place('o2o');
    await purchaseNumAdd(known.plain, 2, { storeType: 1 });
    await place('duv');
    await purchaseNumAdd(known.plain, 2, { storeType: 2 });
    await purchaseNumChange(known.plain, 3, { storeType: 2 });
    // The page of a store nearby names the business model itself.
    await changeCart({ goodsInfoId: known.plain, count: 4, businessModel: 'o2o' });
    await purchaseDelete([known.plain]);
    const price = { firstPurchasePrice: expect.any(Number) };
    expect(bodies()).toEqual([
      { goodsInfoId: known.plain, goodsNum: 2, storeId: 7, ...price },
      { goodsInfoId: known.plain, goodsNum: 2, storeId: 7, ...price },
      { goodsInfoId: known.plain, goodsNum: 3, verifyStock: false, ...price },
      { goodsInfoId: known.plain, goodsNum: 4, verifyStock: true, storeId: 7, ...price },
      { goodsInfoIds: [known.plain] },
    ]);
  });

  test('return nothing of a failed answer', async () => {
    world.sandbox.fail('/site/purchases/goodsInfo', { code: 'K000001', context: { goodsInfos: [] } });
    expect(await purchaseNumGoodsInfo()).toEqual({});
  });
});

describe('the counter of a list', () => {
  /** A parent that shows the count reported to it. */
  function Row({ goodsInfoId = String(known.plain), inCart = 0 }) {
    const [counts, setCounts] = useState<Record<string, number>>({});
    return (
      <CartCounter
        goods={{ goodsInfoId }}
        count={counts[goodsInfoId] ?? inCart}
        onCount={(count) => setCounts({ ...counts, [goodsInfoId]: count })}
      />
    );
  }
  const shown = () => Number(screen.getByLabelText('数量').props.value);
  beforeEach(async () => {
    await logIn();
    holdClock();
  });

  test('shows the count in the cart even if that answers slowly while the buyer taps on', async () => {
    render(<Row />);
    world.sandbox.fail('POST /site/purchase', { late: 800 }, 1);
    for (const wait of [900, 600, 3_000]) {
      press('增加数量');
      await pass(wait);
    }
    expect([shown(), await inCart()]).toEqual([3, [{ goodsInfoId: known.plain, buyCount: 3 }]]);
  });

  test('counts on from the cart’s real count after other screens have changed it and changed it back', async () => {
    const row = (inCart: number) => <CartCounter goods={{ goodsInfoId: known.plain }} count={inCart} />;
    const { rerender } = render(row(0));
    press('增加数量');
    await pass(3_000);
    for (const inCart of [1, 5, 1]) rerender(row(inCart));
    press('增加数量');
    await pass(3_000);
    expect(shown()).toBe(2);
  });

  test('sends a typed count even if the plus button is pressed right after it', async () => {
    render(<Row />);
    fireEvent.changeText(screen.getByLabelText('数量'), '9');
    press('增加数量');
    await pass(3_000);
    expect([shown(), await inCart()]).toEqual([10, [{ goodsInfoId: known.plain, buyCount: 10 }]]);
  });

  test('drops a typed count that is refused, and sends it only once', async () => {
    render(<Row />);
    world.sandbox.fail('PUT /site/purchase', { code: 'K050026', message: '商品库存不足' }, 1);
    fireEvent.changeText(screen.getByLabelText('数量'), '9');
    await pass(1_000);
    expect(shown()).toBe(0);
    fireEvent(screen.getByLabelText('数量'), 'blur');
    await pass(1_000);
    expect([shown(), await inCart(), world.tips]).toEqual([0, [], ['商品库存不足']]);
  });

  test('takes no piece away while the cart’s count is unknown, and tells so', async () => {
    await purchaseNumAdd(known.plain, 3);
    render(<Row inCart={3} />);
    world.sandbox.fail('POST /site/purchases', 'no connection', 1);
    press('减少数量');
    await pass(3_000);
    expect([shown(), world.tips]).toEqual([3, ['网络错误']]);
  });

  test('starts anew for other goods in the same row', async () => {
    const { rerender } = render(<Row />);
    world.sandbox.fail('POST /site/purchase', { late: 800 }, 1);
    press('增加数量');
    await pass(700);
    rerender(<Row goodsInfoId={known.promotions} inCart={5} />);
    expect(shown()).toBe(5);
    await pass(3_000);
    expect(shown()).toBe(5);
  });
});

describe('the stepper', () => {
  test('sets the count in the cart, and shows the old one when that is refused', async () => {
    await logIn();
    const done = jest.fn();
    await purchaseNumAdd(known.plain, 2);
    render(<GoodsNum goodsInfoId={known.plain} value={2} onAfterClick={done} />);
    press('增加数量');
    await waitFor(() => expect([done.mock.calls.length, emitted('purchaseNum:refresh').length]).toEqual([1, 1]));
    expect(await inCart()).toEqual([{ goodsInfoId: known.plain, buyCount: 3 }]);

    world.sandbox.fail('PUT /site/purchase', { code: 'K050026', message: '商品库存不足' });
    press('增加数量');
    await waitFor(() => expect(world.tips).toContain('商品库存不足'));
    expect(screen.getByLabelText('数量').props.value).toBe('3');
  });

  test('after several quick changes the cart holds the last count', async () => {
    await logIn();
    await purchaseNumAdd(known.plain, 1);
    const done = jest.fn();
    world.sandbox.fail('PUT /site/purchase', { late: 50 }, 1);
    render(<GoodsNum goodsInfoId={known.plain} value={1} onAfterClick={done} />);
    for (let taps = 0; taps < 3; taps++) press('增加数量');
    await waitFor(() => expect(done.mock.calls).toEqual([[4]]));
    expect([screen.getByLabelText('数量').props.value, await inCart()]).toEqual([
      '4',
      [{ goodsInfoId: known.plain, buyCount: 4 }],
    ]);
  });

  test('adds to what is in the cart already, and takes away no more than that', async () => {
    await logIn();
    await purchaseNumAdd(known.startSaleNum, 6);
    const done = jest.fn();
    render(
      <GoodsNum
        goodsInfoId={known.startSaleNum}
        startSaleNum={5}
        handleValue={(event) => handleValue(event, 5)}
        goodsList={[{ goodsInfoId: known.startSaleNum }]}
        onAfterClick={done}
      />,
    );
    press('增加数量');
    press('增加数量');
    await waitFor(() => expect(done).toHaveBeenCalledWith(6), { timeout: 2_000 });
    expect(await inCart()).toEqual([{ goodsInfoId: known.startSaleNum, buyCount: 12 }]);
    press('减少数量');
    await waitFor(() => expect(done).toHaveBeenCalledWith(5), { timeout: 2_000 });
    expect(await inCart()).toEqual([{ goodsInfoId: known.startSaleNum, buyCount: 11 }]);
  });

  test('restores the old count in the parent’s rows when the new one is refused', async () => {
    await logIn();
    const sku = { goodsInfoId: known.startSaleNum, buyCount: 5 };
    await purchaseNumAdd(sku.goodsInfoId, sku.buyCount);
    function Row() {
      const [rows, setRows] = useState<CountedGoods[]>([sku]);
      return (
        <GoodsNum
          goodsInfoId={sku.goodsInfoId}
          startSaleNum={5}
          value={rows[0]?.buyCount}
          goodsList={rows}
          changeGoodsFn={(goods) => setRows([...goods])}
        />
      );
    }
    render(<Row />);
    world.sandbox.fail('/site/purchase', { code: 'K050026', message: '商品库存不足' });
    press('增加数量');
    await waitFor(() => expect(world.tips).toContain('商品库存不足'), { timeout: 2_000 });
    await waitFor(() => expect(screen.getByLabelText('数量').props.value).toBe('5'));
    expect(sku.buyCount).toBe(5);
  });

  test('keeps the cart of a visitor on the device', async () => {
    const done = jest.fn();
    render(<GoodsNum goodsInfoId={known.plain} onAfterClick={done} />);
    press('增加数量');
    await waitFor(() => expect(done).toHaveBeenCalledWith(1));
    expect(await storage.getJson(cache.PURCHASE_CACHE)).toEqual([
      { businessModel: 'duv', goodsInfoId: known.plain, goodsNum: 1 },
    ]);
    press('减少数量');
    await waitFor(() => expect(done).toHaveBeenCalledWith(0));
    expect(await storage.getJson(cache.PURCHASE_CACHE)).toEqual([]);
  });

  test('tells the stock when the buyer wants more', () => {
    render(<GoodsNum goodsInfoId={known.plain} value={3} max={3} />);
    press('增加数量');
    expect(world.tips).toContain('库存数量：3！');
  });
});
