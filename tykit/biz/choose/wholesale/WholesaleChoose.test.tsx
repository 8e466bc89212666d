import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { emitted, logIn, world } from '~/test/world';
import { purchaseNumInfo } from '~/tykit/biz/cart/customerCart';
import { recommendSpuLoader } from '~/tykit/biz/recommend/recommendSpuLoader';
import { TYWholesaleChoose2, WholesaleChoose } from './WholesaleChoose';

const M = known.wholesale;
const L = '9010002';

const changeSpecVisible = jest.fn();
beforeEach(() => changeSpecVisible.mockClear());

type Props = ComponentProps<typeof TYWholesaleChoose2>;
async function open(props: Props = {}, Chooser = TYWholesaleChoose2) {
  const data = await recommendSpuLoader.querySpuAndOpenSpec(M);
  // Parents pass new functions and a copy of the goods each time they are drawn.
  const view = () => (
    <Chooser visible data={structuredClone(data)} changeSpecVisible={(shown) => changeSpecVisible(shown)} {...props} />
  );
  render(view());
  return { redraw: () => screen.rerender(view()) };
}
const type = (skuId: string, text: string) =>
  fireEvent.changeText(screen.getByTestId(`goods-steeper-${skuId}-input`), text);
const press = (label: string) => fireEvent.press(screen.getByLabelText(label));
const sum = (text: string) => expect(screen.getByText(text)).toBeTruthy();
const closed = () => waitFor(() => expect(changeSpecVisible).toHaveBeenCalledWith(false));
const logins = () => emitted('loginModal:toggleVisible');
const inCart = async () => (await purchaseNumInfo()).goodsInfos;

describe('a customer', () => {
  beforeEach(logIn);

  test('adds the typed counts in one batch, and resets them', async () => {
    const click = jest.fn();
    const { redraw } = await open({ openType: '3', isList: true, _clickGoods: click });
    type(M, '12');
    redraw();
    type(L, '3');
    sum('已选 2 种 15件');
    press('加入购物车');
    await closed();
    expect(click).toHaveBeenCalledWith(2);
    expect([world.tips, emitted('app:showaddsuccess')]).toEqual([[], [expect.stringContaining('/pictures/')]]);
    expect(await inCart()).toEqual([
      { goodsInfoId: L, buyCount: 3 },
      { goodsInfoId: M, buyCount: 12 },
    ]);
    sum('已选 0 种 0件');
  });

  test('keeps the counts when the server refuses them', async () => {
    await open();
    type(M, '2');
    world.sandbox.fail('/site/batchAdd', { code: 'K050031', message: '购物车容量达到50种上限！' });
    press('加入购物车');
    await waitFor(() => expect(world.tips).toEqual(['购物车容量达到50种上限！']));
    sum('已选 1 种 2件');
    expect(changeSpecVisible).not.toHaveBeenCalled();
  });

  test('keeps the counts when the session has expired', async () => {
    await open();
    type(M, '2');
    world.sandbox.fail('/site/batchAdd', { code: 'K000015', message: '登录已过期' });
    press('加入购物车');
    await waitFor(() => expect(logins()).toHaveLength(1));
    sum('已选 1 种 2件');
    expect([changeSpecVisible.mock.calls, world.tips]).toEqual([[], []]);
  });

  test('buys at once, at the price that the count reaches', async () => {
    await storage.set(cache.ORDER_CONFIRM, 'of an earlier order');
    const _didConfirm = jest.fn();
    await open({ openType: '2', _didConfirm });
    type(M, '10');
    press('立即购买');
    await closed();
    expect(_didConfirm).toHaveBeenCalledWith(expect.objectContaining({ goodsInfoId: M }), M, [
      { goodsInfoId: M, buyCount: 10, price: 40.5 },
    ]);
    expect(await storage.get(cache.ORDER_CONFIRM)).toBeFalsy();
  });
});

describe('a visitor', () => {
  test('logs in before goods are added or bought', async () => {
    const _didConfirm = jest.fn();
    await open({ openType: '2', _didConfirm });
    type(M, '2');
    press('加入购物车');
    await closed();
    type(M, '2');
    press('立即购买');
    await waitFor(() => expect(logins()).toHaveLength(2));
    expect(_didConfirm).not.toHaveBeenCalled();
    logins()[1]?.callBack?.();
    expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: M }]);
  });

  test('adds resold goods to the cart on the device, up to a line that can not be stored', async () => {
    await open({}, WholesaleChoose);
    type(M, '2');
    type(L, '3');
    const { setJson } = storage;
    const write = jest.spyOn(storage, 'setJson').mockImplementationOnce(setJson).mockRejectedValueOnce('disk full');
    press('加入购物车');
    await waitFor(() => expect(world.tips).toEqual(['加入失败']));
    write.mockRestore();
    sum('已选 1 种 3件');
    expect(changeSpecVisible).not.toHaveBeenCalled();

    press('加入购物车');
    await closed();
    expect(world.tips).toEqual(['加入失败', '加入成功']);
    expect(await storage.getJson(cache.PURCHASE_CACHE)).toMatchObject([
      { goodsInfoId: L, goodsNum: 3 },
      { goodsInfoId: M, goodsNum: 2 },
    ]);
  });
});
