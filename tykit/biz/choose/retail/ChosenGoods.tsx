import { StyleSheet, View } from 'react-native';
import { imageAddress } from '../../../../core/imageAddress';
import { addZero } from '../../../../core/util/format';
import { Image } from '../../../image/Image';
import { look } from '../../../look';
import { Text } from '../../../Text';
import { isLoginOrNotOpen } from '../../account/loggedIn';
import { MarketingPriceTag } from '../../price/MarketingPriceTag';
import { getMarketing, getMarketings, MarketingTypeEnum } from '../../price/marketing';
import { PaidMemberPrice } from '../../price/PaidMemberPrice';
import { Price } from '../../price/Price';
import { getLinePrice, isPaidMember, showEnterprisePrice } from '../../price/prices';
import { GoodsHead } from '../sheet/GoodsHead';
import type { CountedSku, SpecChooseModel } from './model';

/** The former price, struck through: the one that is told, or for a customer the usual one. */
function originPrice({ showLinePrice, salePrice, marketPrice }: CountedSku, goods: SpecChooseModel['goods']): number {
  if (showLinePrice !== undefined) return showLinePrice;
  return isLoginOrNotOpen() ? getLinePrice(salePrice, marketPrice ?? goods?.marketPrice, 0) : 0;
}

interface ChosenGoodsProps {
  model: SpecChooseModel;
  /** Pieces that can be had. */
  stock: number;
  iepPriceName?: string;
}

/** The head of the chooser: how the chosen SKU looks and what it costs. */
export function ChosenGoods({ model, stock, iepPriceName }: ChosenGoodsProps) {
  const sku = model.goodsInfo ?? model.goodsInfoCache;
  if (!sku) return null;
  const labels = sku.marketingPluginLabels;
  const enterprisePrice = showEnterprisePrice(getMarketings(labels));
  const enterpriseLabel = getMarketing(labels, MarketingTypeEnum.EnterprisePrice);
  const paidMemberPrice = getMarketing(labels, MarketingTypeEnum.PayMemberLevelPrice);
  const badge = isPaidMember() && imageAddress(paidMemberPrice?.marketingDesc);
  return (
    <GoodsHead picture={model.goodsInfoCache?.goodsInfoImg ?? sku.goodsInfoImg} name={sku.goodsInfoName} choice={model}>
      <View style={styles.line}>
        <Price
          price={sku.salePrice ?? sku.marketPrice}
          buyPoint={sku.buyPoint}
          linePrice={originPrice(sku, model.goods)}
          priceStyle={{ fontSize: 14 }}
          bigPriceStyle={{ fontSize: 20 }}
          pointStyle={{ fontSize: 20 }}
        />
        {badge && <Image source={badge} style={styles.badge} />}
      </View>
      {enterprisePrice !== undefined && (
        <View style={styles.line}>
          <Text>¥{addZero(enterprisePrice)}</Text>
          <MarketingPriceTag
            {...enterpriseLabel}
            marketingDesc={iepPriceName || enterpriseLabel?.marketingDesc}
            isGoodsDetail
          />
        </View>
      )}
      {!isPaidMember() && <PaidMemberPrice paidMemberPrice={paidMemberPrice} />}
      {model.goodsInfo && <Text style={styles.soft}>{stock > 0 ? `库存 ${stock}` : '暂时无货'}</Text>}
    </GoodsHead>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  badge: { width: 14, height: 14, marginLeft: 6 },
  soft: { fontSize: 12, color: look.soft },
});
