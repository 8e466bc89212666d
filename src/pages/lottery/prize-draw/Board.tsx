import { StyleSheet, View } from 'react-native';
import type { PrizeVO } from '~/api/records/games';
import { serverNow } from '~/api/serverClock';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { activityState } from '~/tykit/biz/prizes/state';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { PrizeDrawStore } from './store';

/** The cells are numbered clockwise around the middle, from the top left. These are their numbers row by row. */
const PLACES = [0, 1, 2, 7, undefined, 3, 6, 5, 4] as const;
const stopped = ['未开始', '已暂停', '已结束'];

/** The board of nine cells. A tap on the middle draws. */
export const Board = Relax<PrizeDrawStore>()(['detail', 'lit', 'draw'], ({ relaxProps: { detail, lit, draw } }) => {
  const { prizeVOList = [], drawType, consumePoints, leftDrawCount } = detail;
  const state = activityState(detail, serverNow());
  const cost = drawType === 1 && consumePoints ? `消耗${consumePoints}积分` : '';
  return (
    <View style={styles.board}>
      {PLACES.map((place) =>
        place === undefined ? (
          <View key="middle" style={styles.place}>
            <Tap
              label="开始抽奖"
              disabled={state !== 3}
              onPress={() => void draw()}
              style={[
                styles.cell,
                { backgroundColor: state === 3 && leftDrawCount ? theme.getThemeColor() : look.pale },
              ]}
            >
              <Text style={styles.start}>{state === 3 ? '开始\n抽奖' : `活动\n${stopped[state]}`}</Text>
              {state === 3 && cost ? <Text style={styles.cost}>{cost}</Text> : null}
            </Tap>
          </View>
        ) : (
          <View key={place} style={styles.place}>
            <Cell prize={prizeVOList[place]} isLit={lit === place} />
          </View>
        ),
      )}
    </View>
  );
});

function Cell({ prize, isLit }: { prize?: PrizeVO; isLit: boolean }) {
  const isNothing = !prize?.id;
  return (
    <View style={[styles.cell, isLit && { borderColor: theme.getThemeColor(), backgroundColor: '#FFF3D6' }]}>
      {prize?.activityId !== undefined && (
        <>
          {isNothing ? (
            <Picture of="person" size={40} />
          ) : (
            <TYImage src={prize.prizeUrl} resizeMode="contain" style={{ width: 40, height: 40 }} />
          )}
          <Text numberOfLines={1} style={{ fontSize: 12 }}>
            {isNothing ? '谢谢参与' : prize.prizeName}
          </Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  board: {
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    aspectRatio: 1,
    padding: 6,
    flexDirection: 'row',
    flexWrap: 'wrap',
    borderRadius: 16,
    backgroundColor: '#FFE0B8',
  },
  place: { width: '33.33%', height: '33.33%', padding: 4 },
  cell: {
    flex: 1,
    gap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 12,
    backgroundColor: look.card,
  },
  start: { fontSize: 18, lineHeight: 24, fontWeight: 'bold', textAlign: 'center', color: '#FFFFFF' },
  cost: { fontSize: 10, color: '#FFFFFF' },
});
