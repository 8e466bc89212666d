import { StyleSheet } from 'react-native';
import { GroupPeople } from '~/tykit/biz/community/GroupPeople';
import { Icon } from '~/tykit/Icon';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { nextPage, page } from '../actions';
import { detailMain } from '../constant';
import { Section } from './Section';

/** The neighbours' orders. Only their leader can see them. */
export function Members() {
  const { tradeList, total, failure, totalPages, form, isByLeader } = detailMain.use();
  if (!isByLeader) return null;
  return (
    <Section title="团员跟团记录">
      {total === undefined ? (
        <LoadFailed answer={failure} onRetry={page} />
      ) : tradeList.length ? (
        tradeList.map((trade, at) => <GroupPeople key={at} trade={trade} />)
      ) : (
        <TYEmpty desc="暂无跟团记录" style={styles.empty} />
      )}
      {tradeList.length > 0 && form.pageNum + 1 < totalPages && (
        <Tap label="查看更多" onPress={nextPage} style={styles.more}>
          <Text style={{ fontSize: 12, color: look.soft }}>查看更多</Text>
          <Icon name="down" size={12} color={look.soft} />
        </Tap>
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  empty: { minHeight: 160, paddingTop: 20 },
  more: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
