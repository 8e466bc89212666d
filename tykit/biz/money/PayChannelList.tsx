import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { addZero } from '~/core/util/format';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { CashierStore } from './cashier';
import { icons, wayOf } from './channels';

/** The available payment channels. A tap on one starts the payment. */
export const PayChannelList = Relax<CashierStore>()(
  ['loading', 'payChannelList', 'balance', 'credit', 'pay'],
  ({ relaxProps: { loading, payChannelList, balance, credit, pay } }) => {
    const notes = {
      balance: balance !== undefined && `当前余额 ¥${addZero(balance)}`,
      credit: credit.id && `可用额度 ¥${addZero(credit.usableAmount)}`,
    };
    const rows = payChannelList.flatMap((item) => {
      const way = wayOf(item);
      return way && item.isOpen !== 0 ? [{ item, way }] : [];
    });
    if (!loading && !rows.length) return <TYEmpty desc="暂无可用的支付方式" marginTop={400} />;
    return (
      <View style={styles.list}>
        {rows.map(({ item, way }) => {
          const note = way === 'balance' || way === 'credit' ? notes[way] : undefined;
          const name = (way === 'credit' && credit.alias) || item.name || '';
          return (
            <Tap
              key={item.id}
              label={name}
              id={AccessibilityLabel.PAY.PAY_TYPE}
              onPress={() => void pay(item)}
              style={styles.row}
            >
              <Icon name={icons[way].icon} size={24} color={icons[way].color} />
              <View style={{ flex: 1 }}>
                <Text style={{ fontSize: 16 }}>{name}</Text>
                {note ? <Text style={styles.note}>{note}</Text> : null}
              </View>
              <Icon name="next" size={14} color={look.soft} />
            </Tap>
          );
        })}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  list: { marginHorizontal: look.edge, borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  row: {
    minHeight: 60,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  note: { marginTop: 2, fontSize: 12, color: look.soft },
});
