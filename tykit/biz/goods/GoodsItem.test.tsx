import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import type { ListedSku } from '~/api/records/discovery';
import { noop } from '~/core/noop';
import { world } from '~/test/world';
import { GoodsItem } from './GoodsItem';

test('goods drawn into the views of others show nothing of those', async () => {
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
