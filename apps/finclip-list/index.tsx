import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { FinclipVO } from '~/api/records/partners';
import { config } from '~/core/config';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { openMiniProgram } from '~/platform/finclip';
import { TYImage } from '~/tykit/image/TYImage';
import { GroupedList, type RowGroup } from '~/tykit/list/GroupedList';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { groupByInitialLetter } from './groups';

const ROW = 48;

/** Other companies' mini programs by their initials. */
export default function FinclipList() {
  /** Absent until they are known. */
  const [groups, setGroups] = useState<readonly RowGroup<FinclipVO>[]>();
  const [isFailed, setFailed] = useState(false);
  const [refreshing, setRefreshing] = useState(false);

  const load = async () => {
    setFailed(false);
    setRefreshing(true);
    const answer = await ask('POST /finclip/mini/list', { body: { appStatus: 1, pageNo: 0, pageSize: 10_000 } });
    setRefreshing(false);
    if (succeeded(answer)) return setGroups(groupByInitialLetter(answer.context.finclipVOList ?? []));
    tipFailure(answer);
    setFailed(true);
  };
  const open = useEffectEvent(() => void load());
  useEffect(() => open(), []);

  const body = () => {
    if (groups?.length)
      return (
        <GroupedList
          groups={groups}
          rowHeight={ROW}
          renderRow={(program) => <ProgramRow key={program.miniAppId} {...program} />}
          refreshing={refreshing}
          onRefresh={() => void load()}
        />
      );
    if (isFailed) return <LoadFailed onRetry={() => void load()} />;
    return groups ? <TYEmpty desc="没有搜索到小程序" /> : <Loading />;
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="凡泰小程序" />
      {body()}
    </View>
  );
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
