import { StyleSheet } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import type { StoreCustomerFollowVO } from '~/api/records/stores';
import { msg } from '~/core/msg';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { StoreLogo } from '~/tykit/biz/stores/StoreLogo';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The store that sells the goods. A tap opens it. */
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
      {companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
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
