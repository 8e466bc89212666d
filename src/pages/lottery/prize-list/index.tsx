import { StyleSheet, View } from 'react-native';
import type { DrawRecordVO } from '~/api/records/games';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { formatDate } from '~/core/util/date';
import { PrizeCard } from '~/tykit/biz/prizes/PrizeCard';
import { KitButton } from '~/tykit/buttons/KitButton';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

/** The screen for a prize. Points and coupons are credited at once; goods and other prizes have to be claimed. */
function placeOf({ id = '', prizeType, redeemPrizeStatus }: DrawRecordVO): Destination | undefined {
  if (prizeType === 0) return { routeName: 'PointsList' };
  if (prizeType === 1) return { routeName: 'MyCoupon' };
  if (prizeType !== 2 && prizeType !== 3) return undefined;
  return { routeName: redeemPrizeStatus === 1 ? 'PrizeDetails' : 'PrizeReceive', id };
}

/** The buyer's prizes. */
export default function PrizeList({ route }: ScreenProps<'PrizeList'>) {
  const { id: activityId } = route.params;
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="中奖记录" />
      <TyListView
        url="/drawrecord/getRedeemPrizeList"
        dataPropsName="context.drawRecordVOPage.content"
        params={{ activityId }}
        keyProps="id"
        renderRow={(won) => <Won won={won} />}
        renderEmpty={() => <TYEmpty emptyImg="gift" desc="暂无中奖记录" />}
      />
    </View>
  );
}

function Won({ won }: { won: DrawRecordVO }) {
  const place = placeOf(won);
  const isOpen = place?.routeName === 'PrizeReceive';
  return (
    <PrizeCard prize={won}>
      <Text numberOfLines={1} style={styles.soft}>
        活动名称：{won.activityName}
      </Text>
      <View style={styles.line}>
        <Text style={styles.soft}>中奖时间：{won.drawTime && formatDate(won.drawTime)}</Text>
        <KitButton
          size="small"
          type={isOpen ? 'primary' : 'primaryLine'}
          onPress={() => place && msg.emit('router: goToNext', place)}
        >
          {isOpen ? '领取' : '查看'}
        </KitButton>
      </View>
    </PrizeCard>
  );
}

const styles = StyleSheet.create({
  soft: { flexShrink: 1, fontSize: 12, color: look.soft },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: look.gap },
});
