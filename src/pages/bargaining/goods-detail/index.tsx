import { StyleSheet, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { sub } from '~/core/util/decimal';
import { toFixed2 } from '~/core/util/format';
import { BARGAIN_STATUS, statusOfOffer } from '~/tykit/biz/bargain/status';
import { DetailCard, DetailRow } from '~/tykit/biz/goods/detail/DetailRow';
import { GoodsBar } from '~/tykit/biz/goods/page/GoodsBar';
import { GoodsPage } from '~/tykit/biz/goods/page/GoodsPage';
import { goodsScreen } from '~/tykit/biz/goods/page/goodsScreen';
import { CouponRow, Gallery } from '~/tykit/biz/goods/page/rows';
import { Description, Reviews } from '~/tykit/biz/goods/page/Story';
import { FormerPrice } from '~/tykit/biz/price/FormerPrice';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { StoreCard } from './StoreCard';
import { BargainGoodsDetailStore } from './store';

/** The page of goods whose price friends can lower. */
const BargainGoodsDetail = () => (
  <GoodsPage bar={<Bar />}>
    <View>
      <Gallery />
      <Head />
    </View>
    <Facts />
    <Reviews />
    <Store />
    <Description />
  </GoodsPage>
);

const Head = Relax<BargainGoodsDetailStore>()(['goodsInfo', 'offer'], ({ relaxProps: { goodsInfo, offer } }) => {
  if (!goodsInfo || !offer) return null;
  const price = sub(offer.marketPrice ?? 0, offer.bargainPrice ?? 0);
  const { goodsSubtitle } = offer.goods ?? {};
  return (
    <DetailCard style={styles.head}>
      <View style={styles.prices}>
        <Text style={{ color: theme.getThemeColor() }}>
          砍价享￥<Text style={[styles.price, { color: theme.getThemeColor() }]}>{toFixed2(price)}</Text>
        </Text>
        <FormerPrice price={getLinePrice(price, goodsInfo.marketPrice, goodsInfo.linePrice)} style={{ fontSize: 12 }} />
      </View>
      <Text style={styles.name}>{goodsInfo.goodsInfoName}</Text>
      {goodsSubtitle ? <Text style={{ fontSize: 12, color: look.soft }}>{goodsSubtitle}</Text> : null}
    </DetailCard>
  );
});

const Facts = Relax<BargainGoodsDetailStore>()(['offer'], ({ relaxProps: { offer } }) =>
  offer ? (
    <DetailCard>
      <CouponRow />
      {offer.specText ? <DetailRow label="规格">{offer.specText}</DetailRow> : null}
      <DetailRow label="运费">{offer.freightFreeFlag ? '包邮' : '不包邮'}</DetailRow>
    </DetailCard>
  ) : null,
);

const Store = Relax<BargainGoodsDetailStore>()(['store'], ({ relaxProps: { store } }) => <StoreCard store={store} />);

const Bar = Relax<BargainGoodsDetailStore>()(['offer', 'goOn'], ({ relaxProps: { offer, goOn } }) => {
  const status = offer && statusOfOffer(offer, serverNow());
  const isOpen = status === 'start' || Boolean(offer?.bargainVO);
  return (
    <GoodsBar hasStore hasCart={false}>
      <Submit
        text={status ? BARGAIN_STATUS[status] : BARGAIN_STATUS.start}
        isLinear={isOpen}
        disabled={!isOpen}
        onClick={goOn}
        boxStyle={styles.button}
      />
    </GoodsBar>
  );
});

const styles = StyleSheet.create({
  head: { marginHorizontal: 0, paddingVertical: 12, gap: 8, borderRadius: 0 },
  price: { fontSize: 26, fontWeight: '700' },
  prices: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  name: { fontSize: 16, fontWeight: '600', lineHeight: 22 },
  button: { flex: 1, width: undefined, height: 44, borderRadius: 22 },
});

export default goodsScreen<'BargainGoodsDetail'>(BargainGoodsDetailStore, BargainGoodsDetail, ({ goodsId }) => ({
  skuId: goodsId,
}));
