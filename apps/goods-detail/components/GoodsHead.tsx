import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { isSameId } from '~/core/util/sameId';
import {
  AppointmentSaleBar,
  BookingSaleBar,
  FlashSaleBar,
  MarketingPreheatBar,
} from '~/tykit/biz/goods/detail/activityStrips';
import { DetailCard } from '~/tykit/biz/goods/detail/DetailRow';
import { GoodsDetailLabels } from '~/tykit/biz/goods/detail/GoodsDetailLabels';
import { GoodsDetailPrice, PointsPriceRow } from '~/tykit/biz/goods/detail/GoodsDetailPrice';
import { GoodsDetailTitle } from '~/tykit/biz/goods/detail/GoodsDetailTitle';
import { isInGroup, NowSpellGroup } from '~/tykit/biz/goods/detail/NowSpellGroup';
import { getMarketing, isExistSomeMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { TYkit } from '~/tykit/biz/TYkit';
import { look } from '~/tykit/look';
import { asSold } from '../rules/rush';
import type { GoodsDetailStore } from '../store';

const { FlashSale, SnapUp } = MarketingTypeEnum;

/** Names the activity that the goods are sold in. Without any, an activity that begins soon is announced. */
export const SaleStrips = Relax<GoodsDetailStore>()(
  [
    'skuId',
    'goodsInfo',
    'preMarketing',
    'flashsaleGoods',
    'flashSaleGoodsVOS',
    'snapUpGoods',
    'snapUpGoodsVOS',
    'appointmentSaleVO',
    'bookingSaleVO',
    'reload',
  ],
  ({ relaxProps }) => {
    const { skuId, goodsInfo, preMarketing, appointmentSaleVO, bookingSaleVO } = relaxProps;
    const reload = () => void relaxProps.reload();
    const ofSku = (records: typeof relaxProps.flashSaleGoodsVOS) =>
      records.find(({ goodsInfoId }) => isSameId(goodsInfoId, skuId));
    const has = (type: typeof FlashSale | typeof SnapUp) =>
      isExistSomeMarketing(goodsInfo?.marketingPluginLabels, [type]);
    if (!goodsInfo?.buyPoint) {
      if (bookingSaleVO?.id) return <BookingSaleBar sale={bookingSaleVO} onEnd={reload} />;
      if (appointmentSaleVO?.id) {
        const renew = () => msg.emit('router: replace', { routeName: 'GoodsDetail', skuId });
        return <AppointmentSaleBar sale={appointmentSaleVO} onEnd={renew} />;
      }
      if (has(FlashSale) || has(SnapUp)) {
        return (
          <FlashSaleBar
            isSnapUp={!has(FlashSale)}
            endTime={getMarketing(goodsInfo?.marketingPluginLabels, has(FlashSale) ? FlashSale : SnapUp)?.endTime}
            sale={
              relaxProps.flashsaleGoods ??
              relaxProps.snapUpGoods ??
              ofSku(relaxProps.flashSaleGoodsVOS) ??
              ofSku(relaxProps.snapUpGoodsVOS)
            }
            onEnd={reload}
          />
        );
      }
    }
    return preMarketing ? <MarketingPreheatBar preMarketing={preMarketing} onStart={reload} /> : null;
  },
);

/** The price, the title and the labels of the goods. */
export const GoodsHead = Relax<GoodsDetailStore>()(
  [
    'goodsInfo',
    'goods',
    'pointsGoods',
    'follow',
    'flashsaleGoodsFlag',
    'flashSaleGoodsVOS',
    'snapUpGoodsVOS',
    'isFlashsaleGoodsOriginalPriceFlag',
    'isSnapUpGoodsOriginalPriceFlag',
    'iepInfo',
    'marketingSuits',
    'collect',
    'changeShareModal',
  ],
  ({ relaxProps }) => {
    const { goodsInfo, goods, pointsGoods, follow, flashsaleGoodsFlag, marketingSuits, ...page } = relaxProps;
    if (!goodsInfo) return null;
    const keys = {
      follow,
      onFollow: TYkit.isVirtualGoods(goods?.goodsType) ? undefined : () => void page.collect(),
      onShare: page.changeShareModal,
    };
    return (
      <DetailCard style={styles.card}>
        {pointsGoods ? (
          <PointsPriceRow pointsGoods={pointsGoods} {...keys} />
        ) : (
          <GoodsDetailPrice sku={asSold(goodsInfo, page)} iepPriceName={page.iepInfo.iepPriceName} {...keys} />
        )}
        <GoodsDetailLabels goods={goods} flashsaleGoodsFlag={flashsaleGoodsFlag} />
        <GoodsDetailTitle sku={goodsInfo} goods={goods} />
        {!flashsaleGoodsFlag && isInGroup(goodsInfo, marketingSuits.length > 0) && (
          <View>
            <NowSpellGroup skuId={goodsInfo.goodsInfoId} />
          </View>
        )}
      </DetailCard>
    );
  },
);

const styles = StyleSheet.create({
  card: { marginHorizontal: 0, paddingVertical: 12, gap: 8, borderRadius: 0, backgroundColor: look.card },
});
