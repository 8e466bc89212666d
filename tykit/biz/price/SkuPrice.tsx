import { StyleSheet, View } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { Image } from '~/tykit/image/Image';
import { Text } from '~/tykit/Text';
import { MarketingPriceTag } from './MarketingPriceTag';
import { MarketingTypeEnum } from './marketing';
import { type PricedSku, useOffer } from './offer';
import { PaidMemberPrice } from './PaidMemberPrice';
import { Price } from './Price';

interface SkuPriceProps {
  sku: PricedSku;
  /** Of the whole yuan. */
  size: number;
  /** How the mall calls its price for enterprises. */
  iepPriceName?: string;
}

const { EnterprisePrice, PayMemberLevelPrice } = MarketingTypeEnum;

/** What a SKU costs whoever looks at it, on its page and in the choosers: whose price that is, and what is paid first. */
export function SkuPrice({ sku, size, iepPriceName }: SkuPriceProps) {
  const { price, isFrom, label, linePrice, paidMember, deposit } = useOffer(sku);
  const badge = label.marketingType === PayMemberLevelPrice && imageAddress(label.marketingDesc);
  const name = (label.marketingType === EnterprisePrice && iepPriceName) || label.marketingDesc;
  const figure = { fontSize: size };
  return (
    <View style={{ gap: 2 }}>
      <Price
        price={price}
        isFrom={isFrom}
        buyPoint={sku.buyPoint}
        linePrice={linePrice}
        priceStyle={{ fontSize: 14 }}
        bigPriceStyle={figure}
        pointStyle={figure}
        renderMarketingDesc={
          badge ? (
            <Image source={badge} style={styles.badge} />
          ) : (
            <MarketingPriceTag {...label} marketingDesc={name} isGoodsDetail />
          )
        }
      />
      {deposit !== undefined && <Text style={{ color: theme.getThemeColor() }}>定金 ¥{addZero(deposit)}</Text>}
      <PaidMemberPrice paidMemberPrice={paidMember} />
    </View>
  );
}

const styles = StyleSheet.create({ badge: { width: 14, height: 14, marginHorizontal: 6 } });
