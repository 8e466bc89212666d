import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AppointmentRecordVO, AppointmentSaleVO, Time } from '~/api/records/promotions';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { isBuyStatus } from '~/tykit/biz/choose/spu/phases';
import { only } from '~/tykit/biz/goods/columns';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { CountDown } from '~/tykit/countdown/CountDown';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

/** The stage of an appointment sale with the end of that stage. Empty without the times of the sale. */
function stageOf(sale: AppointmentSaleVO | undefined, now: number): { text?: string; until?: Time; isOpen?: boolean } {
  if (!sale?.snapUpStartTime || !sale.snapUpEndTime) return {};
  const phase = isBuyStatus(sale, now);
  if (phase === '抢购中') return { text: '距抢购结束', until: sale.snapUpEndTime, isOpen: true };
  return phase ? { text: '距开抢', until: sale.snapUpStartTime } : { text: '抢购已结束' };
}

const DISPLAYED = only('price', 'spec', 'marketing_label');

/** Goods with an appointment, and a countdown to their sale or its end. */
export function AppointmentItem({ record: { goodsInfo, appointmentSaleInfo } }: { record: AppointmentRecordVO }) {
  const [, turn] = useState({});
  if (!goodsInfo) return null;
  const { text, until, isOpen } = stageOf(appointmentSaleInfo, serverNow());
  const open = () => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfo.goodsInfoId });
  return (
    <View style={styles.card}>
      <GoodsItem goods={goodsInfo} form="row" displayField={DISPLAYED} onPress={open} />
      <View style={styles.foot}>
        <Text style={{ color: look.soft }}>{text}</Text>
        {until && (
          <CountDown showTimeDays until={until} overHandler={() => turn({})} timeTextStyle={{ fontSize: 14 }} />
        )}
        <View style={{ marginLeft: 'auto' }}>
          <KitButton size="middle" type={isOpen ? 'primary' : 'primaryLine'} onPress={open}>
            {isOpen ? '立即抢购' : '查看商品'}
          </KitButton>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, paddingVertical: 6, overflow: 'hidden' },
  foot: { minHeight: 40, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 6 },
});
