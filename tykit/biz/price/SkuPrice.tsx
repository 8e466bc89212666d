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
  /** Font size of the whole yuan. */
  size: number;
  /** The mall's own name for its enterprise price. */
  iepPriceName?: string;
}

const { EnterprisePrice, PayMemberLevelPrice } = MarketingTypeEnum;

/** A SKU's price for the present user, with its name and the deposit, on the goods page and in the choosers. */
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
