import { StyleSheet } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import type { ReturnOrderVO } from '~/api/records/returns';
import { msg } from '~/core/msg';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';

/** The store that a return goes to. */
export const ReturnStore = ({ company = {} }: Pick<Partial<ReturnOrderVO>, 'company'>) => {
  const { storeId, storeName = '店铺', companyType } = company;
  return (
    <Tap
      label={storeName}
      reach={8}
      disabled={!storeId}
      onPress={() => storeId && msg.emit('router: goToNext', { routeName: 'StoreMain', storeId })}
      style={styles.row}
    >
      {companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
      <Text numberOfLines={1} style={styles.name}>
        {storeName}
      </Text>
      <Icon name="next" size={12} color={look.soft} />
    </Tap>
  );
};

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, fontWeight: '500' },
});
