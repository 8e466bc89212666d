import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { Relax } from '~/core/state/store';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, pass, world } from '~/test/world';
import { GoodsDetailTitle } from '../detail/GoodsDetailTitle';
import { GoodsBar } from './GoodsBar';
import { GoodsPage } from './GoodsPage';
import { goodsScreen } from './goodsScreen';
import { AddressRow, CouponRow, Gallery, Suits } from './rows';
import { Description, Reviews, StoreScore } from './Story';
import { GoodsPageStore } from './store';

jest.mock('expo-video', () => jest.requireActual('~/tykit/video/fakePlayer').fakeVideo);

let store: PlainStore;
/** A way of selling whose records hold every SKU, as in group purchases and distributors' shops. */
class PlainStore extends GoodsPageStore {
  constructor() {
    super();
    store = this;
  }
  protected override askRecord(skuId: string) {
    return ask('GET /goods/new/sku/:skuId', { skuId });
  }
  protected override holdsAllSkus() {
    return true;
  }
}

const Title = Relax<PlainStore>()(
  ['goodsInfo', 'goods'],
  ({ relaxProps: { goodsInfo, goods } }) => goodsInfo && <GoodsDetailTitle sku={goodsInfo} goods={goods} />,
);
let draws = 0;
const Plain = () => {
  draws += 1;
  return (
    <GoodsPage bar={<GoodsBar hasStore>{null}</GoodsBar>}>
      <Gallery />
      <Title />
      <CouponRow />
      <AddressRow />
      <Suits />
      <Reviews />
      <StoreScore />
      <Description />
    </GoodsPage>
  );
};
const Page = goodsScreen<'SpellGroupDetail'>(PlainStore, Plain);

test('a page only defines the request for its goods, and gets all common sections with them', async () => {
  await logIn();
  openScreen(Page, { skuId: known.severalSpecs });
  await screen.findByText('轻量缓震跑步鞋 男女同款 透气网面');
  await screen.findByText(/文三路90号/);
  await screen.findByText('品牌');
  await screen.findByText('发货时效');
  // The sections follow the store by themselves.
  expect(draws).toBe(1);
  expect(asked().some((one) => one.includes('spuSpecInfo'))).toBe(false);
  fireEvent.press(await screen.findByText('店铺'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'StoreMain' }]));

  // The other SKUs are already loaded: a chosen one is displayed at once, and named in the address.
  const { goodsInfos } = store.state().toObject();
  const other = goodsInfos.at(-1);
  const before = asked().length;
  await act(() => store.changeSpecVisibleAndRender(other));
  expect(store.state().toObject()).toMatchObject({ skuId: other?.goodsInfoId, goodsInfo: other });
  expect([asked().length - before, emitted('router: setParams')]).toEqual([0, [{ skuId: other?.goodsInfoId }]]);

  // Each SKU is a favourite by itself.
  const hearts: boolean[] = [];
  await act(() => store.collect());
  for (const sku of [goodsInfos[0], other]) {
    await act(() => store.changeSpecVisibleAndRender(sku));
    hearts.push(store.state().get('follow'));
  }
  expect(hearts).toEqual([false, true]);
});

test('a favourite that is marked while the page loads stays marked', async () => {
  await logIn();
  const { answer } = world.sandbox;
  let arrive: () => void = () => undefined;
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    if (call.url.includes('goodsFollows')) await new Promise<void>((resolve) => (arrive = resolve));
    return reply;
  };
  openScreen(Page, { skuId: known.severalSpecs });
  await waitFor(() => expect(asked().join()).toContain('goodsFollows'));
  await act(() => store.collect());
  arrive();
  await pass(20);
  expect(store.state().get('follow')).toBe(true);
});
