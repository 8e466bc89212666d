import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { channelText, isVoid, repayStateText } from '~/tykit/biz/credit/words';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';

/** One repayment: its state, how it was paid, and its orders. */
export default function CreditRepaymentDetail({ route }: ScreenProps<'CreditRepaymentDetail'>) {
  const { id = '' } = route.params;
  const color = theme.getThemeColor();
  return (
    <LoadedPage title="还款详情" load={() => ask('GET /credit/repay/has-repaid-detail/:id', { id })}>
      {({ repayStatus, auditRemark, repayOrderCode = '', repayType, repayWay, repayTime, ...repayment }) => (
        <ScrollView>
          <Rows>
            <FormItem labelName="还款状态" placeholder={repayStateText(repayStatus)} textStyle={{ color }} />
          </Rows>
          {auditRemark ? (
            <Block title={isVoid(repayStatus) ? '作废说明' : '审核驳回原因'} text={auditRemark} color={color} />
          ) : null}
          <Rows>
            <FormItem labelName="还款单号" placeholder={repayOrderCode} />
            <FormItem labelName="还款方式" placeholder={`${channelText(repayType)}${repayWay === 1 ? '线下' : ''}`} />
            <FormItem
              labelName="还款时间"
              placeholder={repayTime ? formatDate(repayTime) : '暂无'}
              textStyle={!repayTime && { color: look.soft }}
            />
          </Rows>
          <Rows>
            <FormSelect
              label="已经关联订单"
              labelStyle={{ fontSize: 12 }}
              textStyle={{ fontSize: 12 }}
              selected={{ value: String(repayment.orderNum ?? 0) }}
              onPress={() => msg.emit('router: goToNext', { routeName: 'CreditAssociateOrder', repayOrderCode })}
            />
            <FormItem
              labelName="订单还款金额"
              placeholder={`￥${(repayment.repayAmount ?? 0).toFixed(2)}`}
              textStyle={{ color }}
            />
          </Rows>
          <Block title="还款说明" text={repayment.repayNotes || '无'} />
          {repayment.repayFile ? (
            <Rows>
              <View style={styles.block}>
                <Text style={{ fontSize: 12 }}>附件</Text>
                <TYImage zoom src={repayment.repayFile} resizeMode="cover" style={styles.voucher} />
              </View>
            </Rows>
          ) : null}
        </ScrollView>
      )}
    </LoadedPage>
  );
}

const Block = ({ title, text, color = look.soft }: { title: string; text: string; color?: string }) => (
  <Rows>
    <View style={styles.block}>
      <Text style={{ fontSize: 12 }}>{title}</Text>
      <Text style={{ color }}>{text}</Text>
    </View>
  </Rows>
);

const styles = StyleSheet.create({
  block: { padding: look.edge, gap: look.gap },
  voucher: { width: 60, height: 60, borderRadius: 4 },
});
