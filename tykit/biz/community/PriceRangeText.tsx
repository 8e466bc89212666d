import { View } from 'react-native';
import type { CommunityActivityVO } from '~/api/records/community';
import { theme } from '~/core/theme';
import { Text } from '~/tykit/Text';
import { Price } from '../price/Price';
import { costsOf, priceRange } from './activity';

/** The lowest and the highest price of an activity's goods. */
export function PriceRangeText({ activity }: { activity: CommunityActivityVO }) {
  const costs = costsOf(activity);
  const range = priceRange(costs);
  if (!range) return null;
  if (costs.length === 1) return <Price price={range.minPrice} />;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' }}>
      <Price price={range.minPrice} buyPoint={range.minBuyPoint} />
      <Text style={{ color: theme.getThemeColor() }}>{'\u00A0-\u00A0'}</Text>
      <Price price={range.maxPrice} buyPoint={range.maxBuyPoint} />
    </View>
  );
}
