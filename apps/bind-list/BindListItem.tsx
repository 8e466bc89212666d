import { StyleSheet, View } from 'react-native';
import type { LedgerRelMobileVO } from '~/api/records/bankAccounts';
import { theme } from '~/core/theme';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { StoreLogo } from '~/tykit/biz/stores/StoreLogo';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { progressOf, setbacksOf } from './binding';

const OWN = 0;

/** A store that takes part in split payments, and the state of the customer's binding to it. */
export function BindListItem({ store, onApply }: { store: LedgerRelMobileVO; onApply: () => unknown }) {
  const { storeLogo, storeName, companyType } = store;
  const progress = progressOf(store);
  return (
    <View style={styles.row}>
      <StoreLogo src={storeLogo} size={48} radius={look.radius} />
      <View style={{ flex: 1, gap: 4 }}>
        <Text numberOfLines={1} style={{ fontWeight: '500' }}>
          {companyType === OWN && <SelfSalesLabel />}
          {storeName}
        </Text>
        {setbacksOf(store).map((text) => (
          <Text key={text} style={{ fontSize: 12, color: look.wrong }}>
            {text}
          </Text>
        ))}
      </View>
      {progress ? (
        <Mark text={progress} />
      ) : (
        <KitButton size="middle" onPress={onApply}>
          申请绑定
        </KitButton>
      )}
    </View>
  );
}

function Mark({ text }: { text: string }) {
  const color = theme.getThemeColor();
  const isBound = text === '已绑定';
  const filled = { borderColor: 'transparent', backgroundColor: theme.getCurrentBackgroundAlpha() };
  return (
    <View style={[styles.mark, { borderColor: color }, isBound && filled]}>
      <Text style={{ fontSize: 12, color }}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...pageCard, padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: 10 },
  mark: {
    minWidth: 64,
    minHeight: 24,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
