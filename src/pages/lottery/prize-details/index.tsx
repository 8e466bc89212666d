import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { safeMobile } from '~/core/util/text';
import { PrizeCard } from '~/tykit/biz/prizes/PrizeCard';
import { RuleText } from '~/tykit/biz/prizes/RuleText';
import { pageCard } from '~/tykit/cards';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';

const [GOODS, OWN] = [2, 3];

/** A claimed prize: time, address and delivery. */
export default function PrizeDetails({ route }: ScreenProps<'PrizeDetails'>) {
  const { id = '' } = route.params;
  return (
    <LoadedPage title="领取详情" load={() => ask('GET /drawrecord/:id', { id })}>
      {({ drawRecordVO: won = {} }) => {
        const isSent = won.deliverStatus === 1;
        const { logisticsCode, logisticsNo, logisticsCompany, deliveryTimeOfString, consigneeNumber: phone } = won;
        const parcel = { type: 'prizeInfo', logisticsCode, logisticsNo, logisticsCompany, deliveryTimeOfString, phone };
        return (
          <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
            <View style={styles.card}>
              {won.prizeType !== OWN && (
                <FormItem
                  labelName="订单状态"
                  placeholder={isSent ? '已发货' : '未发货'}
                  textStyle={{ color: theme.getThemeColor() }}
                />
              )}
              <FormItem
                labelName="确认领取时间"
                placeholder={won.redeemPrizeTime ? formatDate(won.redeemPrizeTime) : '-'}
              />
              {won.prizeType === GOODS && (
                <FormSelect
                  label="物流信息"
                  labelStyle={{ fontSize: 12 }}
                  disabled={!isSent}
                  iconVisible={isSent}
                  selected={{ value: isSent ? '点击查看' : '-' }}
                  onPress={() => msg.emit('router: goToNext', { routeName: 'LogisticInfo', ...parcel })}
                />
              )}
            </View>
            {won.prizeType !== OWN && won.detailAddress && (
              <View style={[styles.card, styles.address]}>
                <Text numberOfLines={2}>{won.detailAddress}</Text>
                <Text style={styles.soft}>
                  {won.consigneeName} {safeMobile(phone)}
                </Text>
              </View>
            )}
            <PrizeCard prize={won}>
              <Text style={styles.soft}>中奖时间：{won.drawTime && formatDate(won.drawTime)}</Text>
            </PrizeCard>
            {won.prizeType === OWN && (
              <View style={[styles.card, styles.address]}>
                <Text style={{ fontWeight: '500' }}>奖品说明</Text>
                <RuleText html={won.customize} />
              </View>
            )}
          </ScrollView>
        );
      }}
    </LoadedPage>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, overflow: 'hidden' },
  address: { padding: look.edge, gap: 6 },
  soft: { fontSize: 12, color: look.soft },
});
