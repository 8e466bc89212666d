import { StyleSheet, View } from 'react-native';
import { FROM_ABROAD } from '~/api/records/goods';
import type { ListedRush } from '~/api/records/promotions';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { pageCard } from '~/tykit/cards';
import { Const } from '~/tykit/constants';
import { CountDown } from '~/tykit/countdown/CountDown';
import { useServerClock } from '~/tykit/countdown/useServerClock';
import { gradient } from '~/tykit/gradient';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { CrossBorderIcon } from '../labels/CrossBorderIcon';
import { Price } from '../price/Price';
import { getLinePrice } from '../price/prices';
import { type RushPhase, rushPhase, soldShare, timesOf } from './rush';

interface RushItemProps {
  rush: ListedRush;
  /** Called when the sale of the goods begins or ends. */
  onTurn: () => void;
}

/** Goods of a flash sale or a snap-up in a list. */
export function RushItem({ rush, onTurn }: RushItemProps) {
  // The device's clock may be wrong, so the sale follows the server's clock.
  useServerClock();
  const { price, goods, goodsInfo } = rush;
  const { startTime, endTime } = timesOf(rush);
  const { goodsInfoId: skuId, goodsInfoName = '', goodsInfoImg, pluginType, marketPrice, linePrice } = goodsInfo ?? {};
  const phase = rushPhase(rush, serverNow());
  const isAhead = phase === 'ahead';
  const open = () =>
    skuId &&
    msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId, type: Const.GOODS_DETAIL_TYPE.FLASHGOODS });
  return (
    <Tap label={goodsInfoName} onPress={open} style={styles.card}>
      <TYImage src={goodsInfoImg || goods?.goodsImg} resizeMode="cover" style={styles.picture} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={{ lineHeight: 20 }}>
          {pluginType === FROM_ABROAD && <CrossBorderIcon />}
          {goodsInfoName}
        </Text>
        <Text numberOfLines={1} style={styles.note}>
          {rush.specText || goodsInfo?.specText}
        </Text>
        {phase !== 'over' && (
          <View style={styles.time}>
            <CountDown
              styleFlag
              showTimeDays
              until={isAhead ? startTime : endTime}
              overHandler={onTurn}
              timeStyle={{ timeItemStyle: { backgroundColor: look.ink }, time_text: { color: '#FFFFFF' } }}
            />
            <Text style={styles.note}>{isAhead ? '后开始' : '后结束'}</Text>
          </View>
        )}
        <View style={styles.foot}>
          <View style={{ flexGrow: 1 }}>
            <Price price={price} linePrice={getLinePrice(Number(price ?? 0), marketPrice, linePrice)} />
          </View>
          <Status phase={phase} sold={soldShare(rush)} />
        </View>
      </View>
    </Tap>
  );
}

const words: Record<RushPhase, string> = { over: '已结束', ahead: '即将开始', soldOut: '已抢光', open: '去抢购' };
const GREY = ['#CCCCCC', '#B3B3B3'] as const;
const YELLOW = ['#FFC531', '#FF8A00'] as const;

function Status({ phase, sold }: { phase: RushPhase; sold: number }) {
  const [first, last] = phase === 'over' ? GREY : phase === 'ahead' ? YELLOW : theme.getLinearColor();
  const color = phase === 'open' || phase === 'soldOut' ? theme.getThemeTextColor() : '#FFFFFF';
  return (
    <LinearGradient {...gradient(first, last)} style={[styles.status, phase === 'soldOut' && { opacity: 0.5 }]}>
      <Text style={{ fontSize: 12, fontWeight: '500', color }}>{words[phase]}</Text>
      {(phase === 'open' || phase === 'ahead') && (
        <View style={styles.progress}>
          <View style={styles.track}>
            <View style={[styles.done, { width: sold * 0.4 }]} />
          </View>
          <Text style={{ fontSize: 10, lineHeight: 12, color }}>{sold}%</Text>
        </View>
      )}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: 10, flexDirection: 'row', gap: 10 },
  picture: { width: 110, height: 130, borderRadius: 6, backgroundColor: look.ground },
  texts: { flex: 1, gap: 4 },
  note: { fontSize: 12, color: look.soft },
  time: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  foot: {
    marginTop: 'auto',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
  },
  status: {
    minWidth: 88,
    minHeight: 34,
    paddingVertical: 3,
    borderRadius: 17,
    alignItems: 'center',
    justifyContent: 'center',
  },
  progress: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  track: { width: 42, height: 4, padding: 1, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.4)' },
  done: { height: 2, borderRadius: 1, backgroundColor: '#FFFFFF' },
});
