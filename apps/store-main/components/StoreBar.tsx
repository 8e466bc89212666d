import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { device } from '~/platform/device';
import { openStoreGoods } from '~/tykit/biz/stores/openStoreGoods';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { StoreMainStore } from '../store';

/** Links to the goods, categories and services of the store. */
export const StoreBar = Relax<StoreMainStore, { storeId: Id }>()(
  ['serviceFlag', 'openService'],
  ({ storeId, relaxProps: { serviceFlag, openService } }) => {
    const openCategories = () => msg.emit('router: goToNext', { routeName: 'StoreCateList', storeId });
    return (
      <View style={styles.bar}>
        <Way icon="store" text="全部商品" onPress={() => openStoreGoods({ storeId })} />
        <Way icon="categories" text="商品分类" onPress={openCategories} />
        {serviceFlag && <Way icon="service" text="联系客服" onPress={openService} />}
      </View>
    );
  },
);

const Way = ({ icon, text, onPress }: { icon: IconName; text: string; onPress: () => unknown }) => (
  <SlowTap label={text} onPress={onPress} style={styles.way}>
    <Icon name={icon} />
    <Text style={{ fontSize: 11 }}>{text}</Text>
  </SlowTap>
);

const styles = StyleSheet.create({
  bar: {
    paddingBottom: device.insets.bottom,
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
    backgroundColor: look.card,
  },
  way: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center', gap: 2 },
});
