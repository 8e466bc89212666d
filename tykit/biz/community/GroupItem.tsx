import { ScrollView, StyleSheet, View } from 'react-native';
import type { CommunityActivityVO, CommunityGoods } from '~/api/records/community';
import { CompanyType } from '~/api/records/goods';
import { msg } from '~/core/msg';
import { formatBy } from '~/core/util/date';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { CountDown } from '~/tykit/countdown/CountDown';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { MarketingLabel } from '../labels/MarketingLabel';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { EstimateCommission } from './EstimateCommission';
import { PriceRangeText } from './PriceRangeText';
import { ActivityStatus, DeliveryWays, RUNNING, TO_COME } from './signs';

interface GroupItemProps {
  item: CommunityActivityVO;
  /** The activity's id. */
  id: string;
  /** "1" in the list of all activities. It is passed on to the activity's screen. */
  activityType?: string;
  /** Opens the poster. */
  onShare: () => void;
}

/** An activity in the list from which a community leader chooses one to share. */
export function GroupItem({ item, id, activityType = '', onShare }: GroupItemProps) {
  const { activityName = '', description, esGoodsInfoVOList: goods = [], skuList = [] } = item;
  const commissions = skuList.flatMap(({ estimateCommission }) => estimateCommission ?? []);
  const [only] = goods;
  const open = () =>
    msg.emit('router: goToNext', { routeName: 'CommunityGroupActivityDetail', activityId: id, activityType });
  return (
    <View style={styles.card}>
      <Tap label={activityName} onPress={open} style={{ gap: 8 }}>
        <View style={styles.line}>
          <ActivityStatus status={item.activityStatus} />
          <Text numberOfLines={1} style={styles.title}>
            {activityName}
          </Text>
        </View>
        {description ? (
          <Text numberOfLines={1} style={{ color: look.soft }}>
            {description}
          </Text>
        ) : null}
        {only && goods.length === 1 && <OnlyGoods goods={only} />}
      </Tap>
      {goods.length > 1 && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: 8 }}>
          {goods.map(({ goodsInfoId, goodsInfoImg, goodsInfoName = '' }) => (
            <Tap key={goodsInfoId} label={goodsInfoName} onPress={open}>
              <TYImage src={goodsInfoImg} resizeMode="cover" style={styles.picture} />
            </Tap>
          ))}
        </ScrollView>
      )}
      <View style={[styles.line, { flexWrap: 'wrap' }]}>
        <PriceRangeText activity={item} />
        <Text style={styles.note}>共{goods.length}款</Text>
        {commissions.length > 0 && (
          <EstimateCommission minCommission={Math.min(...commissions)} maxCommission={Math.max(...commissions)} />
        )}
      </View>
      <View style={styles.line}>
        <DeliveryWays logisticsTypes={item.logisticsTypes} />
        <View style={{ flex: 1 }}>
          <ActivityTime activity={item} />
        </View>
        <KitButton size="middle" onPress={onShare}>
          分享
        </KitButton>
      </View>
    </View>
  );
}

const OnlyGoods = ({ goods }: { goods: CommunityGoods }) => (
  <View style={{ flexDirection: 'row', gap: 10 }}>
    <TYImage src={goods.goodsInfoImg} resizeMode="cover" style={styles.picture} />
    <View style={{ flex: 1, gap: 4 }}>
      <View style={{ flexDirection: 'row', gap: 4 }}>
        {goods.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
        <Text numberOfLines={2} style={{ flex: 1, lineHeight: 20 }}>
          {goods.goodsInfoName}
        </Text>
      </View>
      {goods.specText ? (
        <Text numberOfLines={1} style={styles.note}>
          {goods.specText}
        </Text>
      ) : null}
      <MarketingLabel goodsLabel={goods.goodsLabelList} />
    </View>
  </View>
);

/** Shows the start, the time left, or the end of an activity. */
function ActivityTime({ activity: { activityStatus, startTime, endTime } }: { activity: CommunityActivityVO }) {
  if (activityStatus === RUNNING && endTime)
    return (
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
        <Text style={styles.note}>距结束</Text>
        <CountDown showTimeDays until={endTime} />
      </View>
    );
  const [time, word] = activityStatus === TO_COME ? [startTime, '开始'] : [endTime, '结束'];
  return time ? (
    <Text style={styles.note}>
      {formatBy(time, 'MM-dd hh:mm')} {word}
    </Text>
  ) : null;
}

const styles = StyleSheet.create({
  card: { ...pageCard, paddingVertical: 16, paddingHorizontal: 12, gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, fontSize: 16, fontWeight: '500' },
  picture: { width: 96, height: 96, borderRadius: 6, backgroundColor: look.muted },
  note: { fontSize: 12, color: look.soft },
});
