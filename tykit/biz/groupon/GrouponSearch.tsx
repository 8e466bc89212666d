import { DeviceEventEmitter, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { msg } from '~/core/msg';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Opens the search for group-buying goods, with the last search text. */
export function GrouponSearch({
  queryString = '',
  boxStyle,
}: {
  queryString?: string;
  boxStyle?: StyleProp<ViewStyle>;
}) {
  const search = () => {
    msg.emit('router: goToNext', { routeName: 'Search', queryString, key: 'groupon' });
    // If the search screen is already open, this makes it focus its field.
    DeviceEventEmitter.emit('EventType', {});
  };
  return (
    <View style={[styles.box, boxStyle]}>
      <Tap label="搜索拼团商品" reach={4} onPress={search} style={styles.field}>
        <Icon name="search" size={16} color={look.soft} />
        <Text numberOfLines={1} style={{ flex: 1, color: queryString ? look.ink : look.faint }}>
          {queryString || '爱拼才会赢'}
        </Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: look.edge, paddingVertical: 8 },
  field: {
    minHeight: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: look.card,
  },
});
