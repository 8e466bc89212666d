import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { device } from '~/platform/device';
import { DetailCard, DetailRow } from '~/tykit/biz/goods/detail/DetailRow';
import { GoodsDetailLabels } from '~/tykit/biz/goods/detail/GoodsDetailLabels';
import { GoodsDetailTitle } from '~/tykit/biz/goods/detail/GoodsDetailTitle';
import { StoreRow } from '~/tykit/biz/goods/detail/StoreRow';
import { BAR_HEIGHT } from '~/tykit/biz/goods/page/GoodsBar';
import { GoodsPage } from '~/tykit/biz/goods/page/GoodsPage';
import { goodsScreen } from '~/tykit/biz/goods/page/goodsScreen';
import { Gallery } from '~/tykit/biz/goods/page/rows';
import { Description } from '~/tykit/biz/goods/page/Story';
import { Price } from '~/tykit/biz/price/Price';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { StoreBagsGoodsDetailStore } from './store';

/** The page of a gift pack, whose buyers become distributors. */
const StoreBagsGoodsDetail = () => (
  <GoodsPage bar={<GiftPackBuyBar />}>
    <View>
      <Gallery />
      <Head />
    </View>
    <Facts />
    <Description />
  </GoodsPage>
);

const Head = Relax<StoreBagsGoodsDetailStore>()(['goodsInfo', 'goods'], ({ relaxProps: { goodsInfo, goods } }) =>
  goodsInfo ? (
    <DetailCard style={styles.head}>
      <Price price={goodsInfo.marketPrice} priceStyle={{ fontSize: 14 }} bigPriceStyle={{ fontSize: 26 }} />
      <GoodsDetailLabels goods={goods} />
      <GoodsDetailTitle sku={goodsInfo} goods={goods} />
    </DetailCard>
  ) : null,
);

const Facts = Relax<StoreBagsGoodsDetailStore>()(['goodsInfo', 'store'], ({ relaxProps: { goodsInfo, store } }) => (
  <>
    {goodsInfo && (
      <DetailCard>
        <DetailRow label="规格">{goodsInfo.specText || '无'}</DetailRow>
      </DetailCard>
    )}
    <StoreRow store={store} />
  </>
));

const GiftPackBuyBar = Relax<StoreBagsGoodsDetailStore>()(
  ['goodsInfo', 'immediateBuy'],
  ({ relaxProps: { goodsInfo, immediateBuy } }) => (
    <View style={styles.bar}>
      <Submit
        text="立即购买"
        isLinear
        disabled={!goodsInfo || (goodsInfo.stock ?? 1) <= 0}
        onClick={immediateBuy}
        boxStyle={styles.button}
      />
    </View>
  ),
);

const styles = StyleSheet.create({
  head: { marginHorizontal: 0, paddingVertical: 12, gap: 8, borderRadius: 0 },
  bar: {
    height: BAR_HEIGHT + device.insets.bottom,
    paddingTop: 6,
    paddingHorizontal: look.edge,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
    backgroundColor: look.card,
  },
  button: { width: '100%', height: 44, borderRadius: 22 },
});

export default goodsScreen<'StoreBagsGoodsDetail'>(StoreBagsGoodsDetailStore, StoreBagsGoodsDetail);
