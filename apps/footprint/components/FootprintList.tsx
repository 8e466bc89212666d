import { useMemo } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { ListNoMore } from '../../../tykit/list/ListNoMore';
import { MoreFailed } from '../../../tykit/list/TyListView';
import { look } from '../../../tykit/look';
import { Text } from '../../../tykit/Text';
import { onNextPageChange, retry } from '../actions';
import { footprintMain } from '../constant';
import { daysOf } from '../days';
import { FootprintRow } from './FootprintRow';

/** What the customer looked at, day by day. */
export function FootprintList() {
  const footprintList = footprintMain.use((state) => state.footprintList);
  const isFailed = footprintMain.use((state) => state.isFailed);
  const isEnd = footprintMain.use((state) => state.isNoMore && state.footprintList.length === state.footprintListTotal);
  const days = useMemo(() => daysOf(footprintList), [footprintList]);
  return (
    <SectionList
      sections={days}
      keyExtractor={({ footmarkIdStr }) => footmarkIdStr}
      renderSectionHeader={({ section: { title } }) => <Text style={styles.day}>{title}</Text>}
      renderItem={({ item, index, section: { data } }) => (
        <View style={[styles.row, index === 0 && styles.first, index === data.length - 1 && styles.last]}>
          <FootprintRow {...item} />
        </View>
      )}
      stickySectionHeadersEnabled={false}
      onEndReached={() => void onNextPageChange()}
      ListFooterComponent={
        <>
          {isFailed && <MoreFailed onRetry={() => void retry()} />}
          {!isFailed && isEnd && <ListNoMore />}
        </>
      }
      style={{ flex: 1 }}
    />
  );
}

const styles = StyleSheet.create({
  day: { marginHorizontal: look.edge, marginTop: 12, marginBottom: 8, fontWeight: '600' },
  row: { marginHorizontal: look.edge, overflow: 'hidden', backgroundColor: look.card },
  first: { borderTopLeftRadius: look.radius, borderTopRightRadius: look.radius },
  last: { borderBottomLeftRadius: look.radius, borderBottomRightRadius: look.radius },
});
