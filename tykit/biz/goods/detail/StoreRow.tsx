import { StyleSheet } from 'react-native';
import type { StoreCustomerFollowVO } from '../../../../api/records/stores';
import { msg } from '../../../../core/msg';
import { Icon } from '../../../Icon';
import { look } from '../../../look';
import { Tap } from '../../../Tap';
import { Text } from '../../../Text';
import { SelfSalesLabel } from '../../labels/SelfSalesLabel';
import { StoreLogo } from '../../stores/StoreLogo';

/** Who sells the goods, and the way there. */
export function StoreRow({ store }: { store: Partial<StoreCustomerFollowVO> }) {
  const { storeId, storeName = '', storeLogo, companyType } = store;
  if (!storeId) return null;
  return (
    <Tap
      label={storeName}
      onPress={() => msg.emit('router: goToNext', { routeName: 'StoreMain', storeId })}
      style={styles.row}
    >
      <StoreLogo src={storeLogo} size={45} />
      {companyType === 0 && <SelfSalesLabel />}
      <Text numberOfLines={1} style={styles.name}>
        {storeName}
      </Text>
      <Icon name="next" size={16} color={look.soft} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: {
    marginHorizontal: look.edge,
    padding: look.edge,
    borderRadius: look.radius,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: look.card,
  },
  name: { flex: 1, fontWeight: '600' },
});
