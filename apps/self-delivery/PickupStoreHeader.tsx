import { View } from 'react-native';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

/** The store that the pick-up points belong to. */
export const PickupStoreHeader = ({ storeName = '' }: { storeName?: string }) => (
  <View
    style={{
      padding: look.edge,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 6,
      backgroundColor: `${theme.getThemeColor()}1A`,
    }}
  >
    <Icon name="store" size={16} color={theme.getThemeColor()} />
    <Text>服务商家：{storeName}</Text>
  </View>
);
