import { StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import type { StoreVO } from '~/api/records/stores';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { placeOf } from './place';
import { StoreLogo } from './StoreLogo';

interface StoreRowProps {
  store: StoreVO;
  /** Runs instead of opening the store. */
  onPress?: () => void;
}

/** A store in a list. */
export function StoreRow({ store, onPress }: StoreRowProps) {
  const { storeId, storeName = '', supplierName } = store;
  const enter = () => msg.emit('router: goToNext', { routeName: 'StoreMain', storeId });
  const color = theme.getThemeColor();
  return (
    <Tap label={onPress ? storeName : `${storeName}，进店`} onPress={onPress ?? enter} style={styles.row}>
      <StoreLogo src={store.storeLogo} size={64} radius={8} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {store.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
          {storeName}
        </Text>
        {supplierName && supplierName !== storeName ? (
          <Text numberOfLines={1} style={styles.note}>
            {supplierName}
          </Text>
        ) : null}
        <View style={styles.place}>
          <Icon name="location" size={12} color={look.soft} />
          <Text numberOfLines={1} style={styles.note}>
            {placeOf(store)}
          </Text>
        </View>
      </View>
      {!onPress && (
        <View style={[styles.enter, { borderColor: color }]}>
          <Text style={{ fontSize: 12, color }}>进店</Text>
        </View>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: {
    padding: look.edge,
    gap: 10,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 16, fontWeight: '500' },
  note: { flexShrink: 1, fontSize: 12, color: look.soft },
  place: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  enter: { height: 26, paddingHorizontal: 12, borderRadius: 13, borderWidth: 1, justifyContent: 'center' },
});
