import { View } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { addZero } from '~/core/util/format';
import { Image } from '~/tykit/image/Image';
import { Text } from '~/tykit/Text';
import type { MarketingPluginLabelVO } from './marketing';

/** The price for paid members, shown to buyers without a paid membership. */
export function PaidMemberPrice({ paidMemberPrice }: { paidMemberPrice?: MarketingPluginLabelVO | null }) {
  const { pluginPrice, marketingDesc } = paidMemberPrice ?? {};
  if (typeof pluginPrice !== 'number' || !marketingDesc) return null;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center' }}>
      <Text style={{ marginRight: 2 }}>￥{addZero(pluginPrice)}</Text>
      <Image source={imageAddress(marketingDesc)} style={{ width: 14, height: 14 }} />
    </View>
  );
}
