import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { imageAddress } from '../../../core/imageAddress';
import { session } from '../../../core/session';
import { addZero } from '../../../core/util/format';
import { TYImage } from '../../image/TYImage';
import { isLoginOrNotOpen } from '../../login';
import { look } from '../../look';
import { PaidMemberPrice } from '../../PaidMemberPrice';
import { MarketingPriceTag } from '../../price/MarketingPriceTag';
import { Price } from '../../price/Price';
import { getMarketing, getMarketings, MarketingTypeEnum } from '../../pricing/marketing';
import { getLinePrice, showEnterprisePrice } from '../../pricing/prices';
import { Text } from '../../Text';
import type { CountedSku, SpecChooseModel } from './model';

/** What is chosen so far in words, or what is still to be chosen. */
export function choiceInWords({ goodsSpecs }: SpecChooseModel): string {
  const open = goodsSpecs.filter(({ defaultVal }) => defaultVal === null);
  if (open.length) return `请选择 ${open.map(({ specName }) => specName).join(' ')}`;
  const chosen = goodsSpecs.flatMap(({ defaultVal, specDetails }) =>
    specDetails.filter(({ specDetailId }) => String(specDetailId) === String(defaultVal)),
  );
  return chosen.length ? `已选 ${chosen.map(({ detailName }) => detailName).join('，')}` : '';
}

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
  const isPaymember = isLoginOrNotOpen() && (session as { isPaymember?: boolean }).isPaymember;
  const badge = isPaymember && imageAddress(paidMemberPrice?.marketingDesc);
  return (
    <View style={styles.row}>
      <TYImage zoom src={model.goodsInfoCache?.goodsInfoImg ?? sku.goodsInfoImg} style={styles.picture} />
      <View style={styles.words}>
        <View style={styles.line}>
          <Price
            price={sku.salePrice ?? sku.marketPrice}
            buyPoint={sku.buyPoint}
            linePrice={originPrice(sku, model.goods)}
            priceStyle={{ fontSize: 14 }}
            bigPriceStyle={{ fontSize: 24 }}
            pointStyle={{ fontSize: 24 }}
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
        {!isPaymember && <PaidMemberPrice paidMemberPrice={paidMemberPrice} />}
        {model.goodsInfo && <Text style={styles.soft}>{stock > 0 ? `库存 ${stock}` : '暂时无货'}</Text>}
        <Text numberOfLines={2} style={{ fontSize: 12 }}>
          {choiceInWords(model)}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  picture: { width: 96, height: 96, borderRadius: look.radius, backgroundColor: look.ground },
  words: { flex: 1, justifyContent: 'flex-end', gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center' },
  badge: { width: 14, height: 14, marginLeft: 6 },
  soft: { fontSize: 12, color: look.soft },
});
