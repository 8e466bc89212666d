import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { FinclipVO } from '~/api/records/partners';
import { config } from '~/core/config';
import { msg } from '~/core/msg';
import type { ApiResponse } from '~/core/request/answer';
import { session } from '~/core/session';
import { openMiniProgram } from '~/platform/finclip';
import { TYImage } from '~/tykit/image/TYImage';
import { GroupedList } from '~/tykit/list/GroupedList';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { usePulled } from '~/tykit/page/usePull';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { groupByInitialLetter } from './groups';

const ROW = 48;

/** Mini programs of other companies, grouped by their initials. */
export default function FinclipList() {
  return (
    <LoadedPage
      title="凡泰小程序"
      load={() => ask('POST /finclip/mini/list', { body: { appStatus: 1, pageNo: 0, pageSize: 10_000 } })}
    >
      {({ finclipVOList = [] }, _reload, renew) => <FinclipListView programs={finclipVOList} renew={renew} />}
    </LoadedPage>
  );
}

interface FinclipListViewProps {
  programs: readonly FinclipVO[];
  renew: () => Promise<ApiResponse>;
}

function FinclipListView({ programs, renew }: FinclipListViewProps) {
  const pulled = usePulled(renew);
  const groups = useMemo(() => groupByInitialLetter(programs), [programs]);
  if (!groups.length) return <TYEmpty desc="没有搜索到小程序" />;
  return <GroupedList groups={groups} rowHeight={ROW} renderRow={drawProgram} {...pulled} />;
}

function run(miniAppId: string): void {
  const { token } = session;
  if (!token) return msg.emit('loginModal:toggleVisible');
  const { SERVER: apiServer, REPLACED, REPLACEMENT } = config.FINCLIP;
  openMiniProgram({ appletId: REPLACED && miniAppId === REPLACED ? REPLACEMENT : miniAppId, apiServer, token });
}

const ProgramRow = ({ miniAppId, name = '', logo, desc }: FinclipVO) => (
  <Tap label={name} onPress={() => run(miniAppId)} style={styles.row}>
    <View style={styles.logo}>
      {logo ? (
        <TYImage src={logo} resizeMode="contain" style={styles.picture} />
      ) : (
        <Text numberOfLines={1} style={{ fontSize: 12 }}>
          {name}
        </Text>
      )}
    </View>
    <Text numberOfLines={1} style={{ flex: 1 }}>
      {desc ? `${name} (${desc})` : name}
    </Text>
  </Tap>
);

const drawProgram = (program: FinclipVO) => <ProgramRow key={program.miniAppId} {...program} />;

const styles = StyleSheet.create({
  row: { height: ROW, paddingLeft: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.edge },
  logo: {
    width: 70,
    height: 32,
    borderWidth: 1,
    borderColor: look.hairline,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: 68, height: 30 },
});
