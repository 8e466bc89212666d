import { View } from 'react-native';
import type { CustomerCreditRepayVO } from '~/api/records/credit';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { cards } from '~/tykit/cards';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { isVoid, repayStateText, wayText } from './words';

/** A repayment in a list. */
export function RepaymentCard({ repayment }: { repayment: CustomerCreditRepayVO }) {
  const { id = '', repayAmount, repayWay, repayOrderCode, repayStatus, repayTime } = repayment;
  return (
    <Tap
      label={`还款单 ${repayOrderCode ?? ''}`}
      onPress={() => msg.emit('router: goToNext', { routeName: 'CreditRepaymentDetail', id })}
      style={cards.card}
    >
      <View style={[cards.line, { justifyContent: 'space-between' }]}>
        <Text style={{ fontSize: 16, fontWeight: '500' }}>￥{addZero(repayAmount)}</Text>
        <KitLabel name={wayText(repayWay)} />
      </View>
      <View style={[cards.line, { justifyContent: 'space-between' }]}>
        <Text style={cards.soft}>{repayOrderCode}</Text>
        <Text style={{ fontSize: 12, color: isVoid(repayStatus) ? look.soft : theme.getThemeColor() }}>
          {repayStateText(repayStatus)}
        </Text>
      </View>
      {repayTime && <Text style={cards.soft}>{formatDate(repayTime)}</Text>}
    </Tap>
  );
}
