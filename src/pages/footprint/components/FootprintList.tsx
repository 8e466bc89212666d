/*
 * Loads the customer's footprints page by page and draws them in groups by day. No groups are
 * stored: each row compares its day with that of its neighbours, so a day that continues on the
 * next page stays one group. This needs rows that are sorted by time.
 */
import { StyleSheet, View } from 'react-native';
import type { Footprint } from '~/api/records/favourites';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { onDataReached } from '../actions';
import { footprintMain } from '../constant';
import { dayOf } from '../days';
import { FootprintRow } from './FootprintRow';

/** Goods that the customer has looked at, grouped by day. */
export function FootprintList() {
  // Used as the key of the list, so raising it makes React mount a fresh list that starts again at
  // the first page.
  const starts = footprintMain.use((state) => state.starts);
  const footprintList = footprintMain.use((state) => state.footprintList);
  return (
    <TyListView
      key={starts}
      url="/customer/goodsfootmark/page"
      pageSize={10}
      isOrder
      keyProps="footmarkIdStr"
      extraData={footprintList}
      renderRow={drawFootprint}
      renderEmpty={NoFootprints}
      onDataReached={onDataReached}
    />
  );
}

function drawFootprint(footprint: Footprint, all: readonly Footprint[], index: number) {
  const day = dayOf(footprint.viewTime);
  // There is no neighbour before the first row or after the last one, which counts as another day
  // and so opens or closes a group.
  const isOf = (neighbour?: Footprint) => neighbour && dayOf(neighbour.viewTime) === day;
  const isFirst = !isOf(all[index - 1]);
  return (
    <>
      {isFirst && <Text style={styles.day}>{day}</Text>}
      <View style={[styles.row, isFirst && styles.first, !isOf(all[index + 1]) && styles.last]}>
        <FootprintRow {...footprint} />
      </View>
    </>
  );
}

const NoFootprints = () => <TYEmpty desc="暂无浏览足迹" />;

const styles = StyleSheet.create({
  day: { marginHorizontal: look.edge, marginTop: 12, marginBottom: 8, fontWeight: '600' },
  row: { marginHorizontal: look.edge, overflow: 'hidden', backgroundColor: look.card },
  first: { borderTopLeftRadius: look.radius, borderTopRightRadius: look.radius },
  last: { borderBottomLeftRadius: look.radius, borderBottomRightRadius: look.radius },
});
