import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { apiControllers } from '~/api';
import { noteServerTime } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { NETWORK_FAILURE } from '~/core/request/answer';
import { known } from '~/sandbox/goods/known';
import { emitted, logIn, world } from '~/test/world';
import { purchaseNumInfo } from '~/tykit/biz/cart/customerCart';
import { recommendSpuLoader } from '~/tykit/biz/recommend/recommendSpuLoader';
import type { SpuContext } from '../spu/spuContext';
import type { RetailChooseProps } from './props';
import { DistributionRetailChoose, RetailChoose3, TYRetailChoose2 } from './RetailChoose';

const { unloginNewDetail } = apiControllers.goodsInfoBaseController;

async function load(skuId: string): Promise<SpuContext> {
  const goods = await recommendSpuLoader.querySpuAndOpenSpec(skuId);
  if (!goods) throw new Error('gone');
  return goods;
}

const asked = jest.fn();
const shown = jest.fn();

/** A parent that holds the goods, and passes new objects each time it is drawn. */
function Owner({
  goods,
  of: Chooser = TYRetailChoose2,
  ...props
}: RetailChooseProps & { goods: SpuContext; of?: typeof TYRetailChoose2 }) {
  const [data, setData] = useState(goods);
  const [visible, setVisible] = useState(true);
  return (
    <Chooser
      data={JSON.parse(JSON.stringify(data))}
      visible={visible}
      changeSpecVisible={(next) => {
        shown(next);
        setVisible(next);
      }}
      fetchWithChangeSpec={async (skuId) => {
        asked(skuId);
        setData(await load(skuId));
      }}
      {...props}
    />
  );
}

const open = async (skuId: string, props: Partial<Parameters<typeof Owner>[0]> = {}) => {
  const goods = await load(skuId);
  const view = render(<Owner goods={goods} {...props} />);
  // An iPhone shows the chooser only after the one before has closed.
  await screen.findByLabelText('关闭');
  return view;
};
const press = (label: string) => fireEvent.press(screen.getByLabelText(label));
const closed = () => waitFor(() => expect(shown).toHaveBeenLastCalledWith(false));
const inCart = async () => (await purchaseNumInfo()).goodsInfos;

beforeEach(() => jest.clearAllMocks());

test('only the last of several quick choices is loaded, and bought with the typed count', async () => {
  await logIn();
  await open(known.severalSpecs);
  press('曜石黑');
  press('40');
  press('加入购物车');
  await waitFor(() => expect(screen.getByText('库存 356')).toBeTruthy());
  await waitFor(() => expect(asked).toHaveBeenCalled());
  const [[skuId]] = asked.mock.calls;
  expect(asked).toHaveBeenCalledTimes(1);
  expect(await inCart()).toEqual([]);
  fireEvent.changeText(screen.getByLabelText('数量'), '3');
  press('加入购物车');
  await closed();
  expect(world.tips).toEqual(['加入成功']);
  expect(await inCart()).toEqual([{ goodsInfoId: skuId, buyCount: 3 }]);
});

test('the count stays when another colour is chosen, up to its stock', async () => {
  world.sandbox.control('set stock', { skuId: '9002013', count: '2' });
  const goods = await load(known.severalSpecs);
  await open(known.severalSpecs, { goods: { ...goods, buyCount: 3 } });
  const count = () => screen.getByLabelText('数量').props.value;
  expect(count()).toBe('3');
  press('增加数量');
  press('云白');
  await waitFor(() => expect(screen.getByText('库存 2')).toBeTruthy());
  expect(count()).toBe('2');
  press('雾紫');
  await waitFor(() => expect(count()).toBe('4'));
});

test('a typed number below the smallest count is corrected before the purchase', async () => {
  await logIn();
  await open(known.startSaleNum);
  press('增加数量');
  fireEvent.changeText(screen.getByLabelText('数量'), '2');
  press('加入购物车');
  await closed();
  expect(await inCart()).toEqual([{ goodsInfoId: known.startSaleNum, buyCount: 5 }]);
});

test('a choice that fails to load returns to the displayed SKU', async () => {
  await open(known.severalSpecs, { fetchWithChangeSpec: () => Promise.reject(NETWORK_FAILURE) });
  press('曜石黑');
  expect(screen.getByText('已选 曜石黑，38')).toBeTruthy();
  await waitFor(() => expect(screen.getByText('已选 雾紫，38')).toBeTruthy());
  expect(world.tips).toEqual(['网络错误']);
});

test('a late answer for an earlier choice does not undo the latest one', async () => {
  const goods = await load(known.severalSpecs);
  const ask = jest.fn((_skuId: string) => new Promise(() => undefined));
  const view = (data: SpuContext) => <TYRetailChoose2 visible data={data} fetchWithChangeSpec={ask} />;
  const { rerender } = render(view(goods));
  press('曜石黑');
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
  press('40');
  rerender(view(await load(ask.mock.calls[0]?.[0] ?? '')));
  expect(screen.getByText('已选 曜石黑，40')).toBeTruthy();
  expect(screen.getByLabelText('加入购物车').props.accessibilityState).toMatchObject({ disabled: true });
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(2));
  rerender(view(await load(ask.mock.calls[1]?.[0] ?? '')));
  expect(screen.getByLabelText('加入购物车').props.accessibilityState).toMatchObject({ disabled: false });
});

test('a late answer changes nothing after the buyer has returned to the first choice, or removed it', async () => {
  const ask = jest.fn((_skuId: string) => new Promise(() => undefined));
  const view = (data: SpuContext) => <TYRetailChoose2 visible data={data} fetchWithChangeSpec={ask} />;
  const { rerender } = render(view(await load(known.severalSpecs)));
  press('曜石黑');
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
  press('雾紫');
  const other = await load(ask.mock.calls[0]?.[0] ?? '');
  rerender(view(other));
  expect(screen.getByText('已选 雾紫，38')).toBeTruthy();
  expect(screen.getByLabelText('加入购物车').props.accessibilityState).toMatchObject({ disabled: false });
  press('雾紫');
  rerender(view({ ...other, images: [] }));
  expect(screen.getByText('请选择 颜色')).toBeTruthy();
});

test('the choice stays when the parent is drawn again, until that has other goods', async () => {
  const goods = { ...(await load(known.severalSpecs)), goodsInfoSpecDetailRelList: undefined };
  const { rerender } = render(<TYRetailChoose2 visible data={goods} changeSpecVisible={shown} />);
  press('增加数量');
  rerender(<TYRetailChoose2 visible data={{ ...goods }} changeSpecVisible={() => shown()} isPay />);
  expect(screen.getByLabelText('数量').props.value).toBe('2');
  rerender(<TYRetailChoose2 visible data={await load(known.startSaleNum)} changeSpecVisible={shown} />);
  expect(screen.getByLabelText('数量').props.value).toBe('5');
});

test('buying at once hands over the SKU and its promotion, or the pieces of a flash sale', async () => {
  await logIn();
  const _didConfirm = jest.fn();
  await open(known.promotions, { _didConfirm });
  press('立即购买');
  await closed();
  const sku = expect.objectContaining({ goodsInfoId: known.promotions, num: 1 });
  expect(_didConfirm).toHaveBeenLastCalledWith(sku, '', '', '', expect.any(Number));

  const flashsaleGoods = { id: 7, goodsInfoId: known.flashSale, minNum: 2, maxNum: 5, stock: 10, salesVolume: 0 };
  await open(known.flashSale, { _didConfirm, flashsaleGoodsFlag: true, flashsaleGoods });
  press('增加数量');
  press('立即抢购');
  await waitFor(() => expect(_didConfirm).toHaveBeenLastCalledWith(7, known.flashSale, 2, 3, null));
});

test('a visitor who buys at once logs in first, and then sees the goods', async () => {
  const off = msg.on('loginModal:toggleVisible', (login) => login?.callBack?.());
  await open(known.plain);
  press('立即购买');
  await closed();
  off();
  expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: known.plain }]);
});

test('the chosen promotion can only be removed for goods without a delivery', async () => {
  const chosen = () => screen.getAllByRole('radio', { checked: true }).length;
  const goods = await load(known.promotions);
  const { rerender } = render(<TYRetailChoose2 visible data={goods} />);
  const [promotion] = screen.getAllByRole('radio');
  fireEvent.press(promotion as never);
  expect(chosen()).toBe(1);
  rerender(<TYRetailChoose2 visible data={goods} isVirtualGoods />);
  fireEvent.press(promotion as never);
  expect(screen.queryAllByRole('radio', { checked: true })).toEqual([]);
});

test('another size keeps the chosen promotion, or none if the buyer has removed it', async () => {
  const [standard, large] = ['2550001', '2550002'];
  const promotions = () =>
    [/^满199减40/, /^满2件9折/].map((name) => screen.getByLabelText(name).props.accessibilityState.checked);
  const { rerender } = render(<TYRetailChoose2 visible data={await load(standard)} isVirtualGoods />);
  fireEvent.press(screen.getByLabelText(/^满2件9折/));
  rerender(<TYRetailChoose2 visible data={await load(large)} isVirtualGoods />);
  expect(promotions()).toEqual([false, true]);
  fireEvent.press(screen.getByLabelText(/^满2件9折/));
  rerender(<TYRetailChoose2 visible data={await load(standard)} isVirtualGoods />);
  expect(promotions()).toEqual([false, false]);
});

test('the chooser keeps its choice when the session expires while goods are added to the cart', async () => {
  await logIn();
  await open(known.plain);
  fireEvent.changeText(screen.getByLabelText('数量'), '3');
  world.sandbox.fail('POST /site/purchase', { code: 'K000015' }, 1);
  press('加入购物车');
  await waitFor(() => expect(emitted('loginModal:toggleVisible')).toHaveLength(1));
  await logIn();
  press('加入购物车');
  await closed();
  expect([shown.mock.calls.length, await inCart()]).toEqual([1, [{ goodsInfoId: known.plain, buyCount: 3 }]]);
});

test('a chooser that preselects no promotion keeps the one that was chosen', async () => {
  const goods = await load(known.promotions);
  const { rerender } = render(<RetailChoose3 visible data={goods} />);
  expect(screen.queryAllByRole('radio', { checked: true })).toEqual([]);
  fireEvent.press(screen.getByRole('radio'));
  rerender(<RetailChoose3 visible data={{ ...goods, images: [] }} />);
  expect(screen.getByRole('radio', { checked: true })).toBeTruthy();
});

test('closing hands back the chosen SKU, except to the cart', async () => {
  const dataCallBack = jest.fn();
  await open(known.plain, { dataCallBack });
  press('关闭');
  await closed();
  expect(dataCallBack).toHaveBeenCalledWith(expect.objectContaining({ goodsInfoId: known.plain }));
  await open(known.plain, { dataCallBack, modalType: 'purchaseOrder' });
  press('关闭');
  await waitFor(() => expect(shown).toHaveBeenCalledTimes(2));
  expect(dataCallBack).toHaveBeenCalledTimes(1);
});

test('the appointment sale is asked for again when the goods go on sale', async () => {
  const queryPreBuyTime = jest.fn();
  const soon = (seconds: number) => Date.now() + seconds * 1_000;
  const appointmentSaleVO = { id: 1, snapUpStartTime: soon(1.5), snapUpEndTime: soon(60) };
  await open(known.plain, { appointmentSaleVO, queryPreBuyTime });
  await waitFor(() => expect(queryPreBuyTime).toHaveBeenCalledWith(known.plain), { timeout: 3_000 });
  // The goods have to be on sale even if the answer arrives at once.
  screen.rerender(<Owner goods={await load(known.plain)} appointmentSaleVO={{ ...appointmentSaleVO }} />);
  expect(screen.getByLabelText('立即抢购')).toBeTruthy();
});

test("goods go on sale by the server's clock", async () => {
  const inHours = (hours: number) => Date.now() + hours * 3_600_000;
  const appointmentSaleVO = { id: 1, snapUpStartTime: inHours(1), snapUpEndTime: inHours(3) };
  noteServerTime(inHours(2));
  await open(known.plain, { appointmentSaleVO });
  expect(screen.getByLabelText('立即抢购')).toBeTruthy();
});

test('the chooser of resold goods offers their SKUs, and fills the cart of a visitor', async () => {
  const { goods, goodsInfos, ...detail } = (await unloginNewDetail(known.severalSpecs)) ?? {};
  const dataCallBack = jest.fn();
  const view = (stock: number) => (
    <DistributionRetailChoose
      visible
      data={{ ...detail, goods, goodsInfos: goodsInfos?.map((sku) => ({ ...sku, stock })), skuId: known.severalSpecs }}
      changeSpecVisible={shown}
      dataCallBack={dataCallBack}
    />
  );
  const { rerender } = render(view(9));
  press('云白');
  rerender(view(8));
  press('加入购物车');
  await closed();
  expect(world.tips).toEqual(['加入成功']);
  press('关闭');
  await waitFor(() => expect(dataCallBack).toHaveBeenCalledWith(expect.objectContaining({ specText: '云白 38' })));
});
