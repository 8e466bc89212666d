/*
 * Works out and draws the prices of one footprint. The marketing labels are first turned into a
 * lookup by marketing type, and each helper then reads its price from that lookup. The main price,
 * the enterprise price and the fans price share a line that wraps, while the price for paying
 * members gets a line of its own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Footprint } from '~/api/records/favourites';
import { imageAddress } from '~/core/imageAddress';
import { addZero } from '~/core/util/format';
import { MarketingPriceTag } from '~/tykit/biz/price/MarketingPriceTag';
import { getMarketings, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Price } from '~/tykit/biz/price/Price';
import {
  getLinePrice,
  showActivityPrice,
  showEnterprisePrice,
  showFansPriceToString,
  showPayMemberAndFansPriceToString,
} from '~/tykit/biz/price/prices';
import { Image } from '~/tykit/image/Image';
import { Text } from '~/tykit/Text';

const { EnterprisePrice, MemberLevelPrice, MemberPrice, PayMemberLevelPrice } = MarketingTypeEnum;

/** The price of the goods, and what members and enterprises pay. */
export function FootprintPrices({ marketingPluginLabels, buyPoint, marketPrice, ...goods }: Footprint) {
  // Indexed by marketing type below; a type without a label gives undefined, hence the optional
  // chaining and the fallback texts.
  const labels = getMarketings(marketingPluginLabels);
  // This result is also passed to getLinePrice, so the line price is chosen to suit the price that
  // is really shown.
  const price = showActivityPrice(labels, goods.priceType, goods.intervalMinPrice, marketPrice);
  // Compared with undefined below, so an enterprise price of 0 would still be drawn.
  const enterprise = showEnterprisePrice(labels);
  // The tag for this price prefers the text of the MemberLevelPrice label, then that of
  // MemberPrice, then 粉丝价.
  const fans = showFansPriceToString(labels, buyPoint);
  const paidMember = showPayMemberAndFansPriceToString(labels, buyPoint);
  // Without an address the member price is still shown, just with no picture beside it.
  const paidMemberTag = imageAddress(labels[PayMemberLevelPrice]?.marketingDesc);
  return (
    <View>
      <View style={styles.line}>
        <Price price={price} linePrice={getLinePrice(price, marketPrice, goods.linePrice)} buyPoint={buyPoint} />
        {enterprise !== undefined && (
          <Beside price={`¥${addZero(enterprise)}`}>
            <MarketingPriceTag
              marketingType={EnterprisePrice}
              marketingDesc={labels[EnterprisePrice]?.marketingDesc || '企业价'}
            />
          </Beside>
        )}
        {fans && (
          <Beside price={fans}>
            <MarketingPriceTag
              marketingType={MemberPrice}
              marketingDesc={labels[MemberLevelPrice]?.marketingDesc || labels[MemberPrice]?.marketingDesc || '粉丝价'}
            />
          </Beside>
        )}
      </View>
      {paidMember && (
        <Beside price={paidMember}>{paidMemberTag && <Image source={paidMemberTag} style={styles.tag} />}</Beside>
      )}
    </View>
  );
}

const Beside = ({ price, children }: { price: string; children: ReactNode }) => (
  <View style={{ flexDirection: 'row', alignItems: 'baseline' }}>
    <Text style={{ fontSize: 12 }}>{price}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  tag: { width: 10, height: 10, marginLeft: 4 },
});
