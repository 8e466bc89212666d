import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import { theme } from '~/core/theme';
import { addZero, figure } from '~/core/util/format';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { RoundClose } from '~/tykit/modal/RoundClose';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface CashCardFaceProps {
  card: Partial<FudianActivityCustomerVO>;
  /** The card can be used now. */
  isActive: boolean;
  /** Labelled amounts to show, for instance "可用金额". */
  amounts: readonly (readonly [name: string, amount: number | undefined])[];
  /** Buttons of the card. */
  children?: ReactNode;
}

const minutes = (time?: string) => time?.slice(0, 16) || '-';

/** The front of a welfare-point card. */
export function CashCardFace({ card, isActive, amounts, children }: CashCardFaceProps) {
  const [isExplained, setExplained] = useState(false);
  const color = isActive ? theme.getThemeTextColor() : '#FFFFFF';
  const note = [styles.note, { color }];
  return (
    <View style={styles.card}>
      <LinearGradient
        {...(isActive ? gradient(...theme.getLinearColor()) : gradient('#C4C4C4', '#A3A3A3'))}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.line}>
        <Picture of="gift" size={40} style={!isActive && { opacity: 0.5 }} />
        <View style={{ flex: 1, gap: 4 }}>
          <Text numberOfLines={1} style={[styles.name, { color }]}>
            {card.activityName}
          </Text>
          <Text style={note}>福点总额：{figure(card.activityAmount, addZero)}</Text>
        </View>
        <Tap label="福点说明" reach={10} onPress={() => setExplained(true)} style={styles.badge}>
          <Text style={note}>{card.activityType ? '专项福点' : '普通福点'}</Text>
          <Icon name="help" size={12} color={color} />
        </Tap>
      </View>
      <View style={[styles.line, { justifyContent: 'flex-start' }]}>
        <Icon name="people" size={14} color={color} />
        <Text numberOfLines={1} style={[note, { flex: 1 }]}>
          {card.organizationName}
        </Text>
        <Text style={[note, styles.scope, { borderColor: color }]}>
          {card.ruleType === 0 ? '可参加全部商品抵扣' : '可参加部分商品抵扣'}
        </Text>
      </View>
      <View style={[styles.line, { justifyContent: 'flex-start' }]}>
        {amounts.map(([name, amount], at) => (
          <View key={name} style={[{ flex: 1 }, at > 0 && [styles.divided, { borderColor: color }]]}>
            <Amount value={amount} color={color} />
            <Text style={note}>{name}</Text>
          </View>
        ))}
      </View>
      <Text style={note}>
        有效期：{minutes(card.activityTimeBegin)}～{minutes(card.activityTimeEnd)}
      </Text>
      {children && <View style={[styles.line, { justifyContent: 'flex-end' }]}>{children}</View>}
      {isExplained && <CashCardExplainLayer onClose={() => setExplained(false)} />}
    </View>
  );
}

function Amount({ value, color }: { value: number | undefined; color: string }) {
  const [yuan, cents] = String(figure(value, addZero)).split('.');
  return (
    <Text style={{ color }}>
      <Text style={[styles.amount, { color }]}>{yuan}</Text>
      {cents && `.${cents}`}
    </Text>
  );
}

/** Explains the two kinds of welfare points. A native modal, because a list of cards would clip a layer of the app. */
const CashCardExplainLayer = ({ onClose }: { onClose: () => void }) => (
  <Modal transparent title="福点说明" animationType="fade" onRequestClose={onClose}>
    <View style={styles.veil}>
      <View style={styles.box}>
        <Text style={styles.title}>福点说明</Text>
        <Text style={styles.text}>
          1、专项福点：每次提交订单时，必须只能选择1张专项福点抵扣商品金额，也不能与“微信或支付宝”叠加混合支付；
        </Text>
        <Text style={styles.text}>
          2、普通福点：每次提交订单时，可以选择多张福点抵扣商品金额，也能与“微信或支付宝”叠加混合支付；
        </Text>
      </View>
      <RoundClose onPress={onClose} />
    </View>
  </Modal>
);

const styles = StyleSheet.create({
  card: { padding: look.edge, gap: 10, borderRadius: look.radius, overflow: 'hidden' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: look.gap },
  name: { fontSize: 16, fontWeight: '500' },
  note: { fontSize: 12 },
  badge: {
    alignSelf: 'flex-start',
    height: 24,
    paddingHorizontal: look.gap,
    borderRadius: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    backgroundColor: 'rgba(255, 255, 255, 0.2)',
  },
  scope: { paddingHorizontal: 4, borderWidth: StyleSheet.hairlineWidth, borderRadius: 2, fontSize: 10 },
  amount: { fontSize: 24, fontWeight: 'bold' },
  divided: { paddingLeft: look.edge, borderLeftWidth: StyleSheet.hairlineWidth },
  veil: { flex: 1, backgroundColor: look.dim, alignItems: 'center', justifyContent: 'center' },
  box: { width: '82%', padding: 20, gap: look.edge, borderRadius: look.radius, backgroundColor: look.card },
  title: { fontSize: 16, fontWeight: '600', textAlign: 'center' },
  text: { lineHeight: 22 },
});
