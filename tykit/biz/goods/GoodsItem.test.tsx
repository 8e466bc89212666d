import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import type { ListedSku } from '~/api/records/discovery';
import { noop } from '~/core/noop';
import { world } from '~/test/world';
import { everyColumn } from './columns';
import { GoodsItem } from './GoodsItem';

test('goods that are drawn into a reused view show nothing of the former goods', async () => {
  const reply = await world.sandbox.answer({
    method: 'POST',
    url: '/goods/unLogin/skuList',
    body: { pageNum: 0, pageSize: 10 },
  });
  const { content } = (reply.body as { context: { goodsInfoPage: { content: ListedSku[] } } }).context.goodsInfoPage;
  const item = (goods: ListedSku) => <GoodsItem goods={goods} form="row" onPress={noop} onAdd={noop} />;
  const drawn = () => JSON.stringify(screen.toJSON());
  const alone = content.map((goods) => {
    render(item(goods));
    return drawn();
  });
  render(item(content.at(-1) as ListedSku));
  const reused = content.map((goods) => {
    fireEvent(screen.UNSAFE_getByType(Image), 'error');
    screen.rerender(item(goods));
    return drawn();
  });
  expect(new Set(alone).size).toBeGreaterThan(5);
  expect(reused).toEqual(alone);
});

const sku: ListedSku = { goodsInfoId: '1', goodsInfoName: '绿茶', stock: 2, storeId: 7, storeName: '云栖茶业' };
const put = jest.fn();
const open = jest.fn();
const show = (goods: Partial<ListedSku>) =>
  render(
    <GoodsItem
      tellsMembership
      displayField={everyColumn}
      form="row"
      goods={{ ...sku, ...goods }}
      onPress={open}
      onAdd={put}
    />,
  );

test.each<[string, Partial<ListedSku>, isThere: boolean]>([
  ['the last two pieces', { count: 2 }, true],
  ['fewer pieces than the smallest order', { count: 3 }, false],
  ['goods that the mall marks as sold out', { goodsStatus: 1 }, false],
  ['goods of unknown stock', { stock: undefined, count: 3 }, true],
])('a list sells %s, or marks them as out of stock', (_, goods, isThere) => {
  show(goods);
  expect([screen.queryByText('缺货') === null, screen.queryByLabelText('加入购物车') !== null]).toEqual([
    isThere,
    isThere,
  ]);
});

test('a row leads to the store, and shows the price for members even without a label for it', () => {
  show({ marketPrice: 356, payMemberPrice: 336, payMemberLabel: '/badge.webp' });
  screen.getByText('￥336.00');
  fireEvent.press(screen.getByText('进店'));
  expect([world.opened, open.mock.calls]).toEqual([[{ routeName: 'StoreMain', storeId: 7 }], []]);
});
