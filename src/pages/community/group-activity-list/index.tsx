import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CommunityActivityVO, CommunityLeaderVO } from '~/api/records/community';
import { noop } from '~/core/noop';
import { succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { GroupItem } from '~/tykit/biz/community/GroupItem';
import { GroupShareModal } from '~/tykit/biz/community/GroupShareModal';
import { isLeader } from '~/tykit/biz/community/leader';
import { SearchField } from '~/tykit/form/SearchField';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { EmptyPage } from '~/tykit/page/EmptyPage';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { useVisit } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';

/** `tabType` is sent as the `activityStatus`. */
const tabs = [
  { name: '进行中', tabType: 0 },
  { name: '即将开始', tabType: 2 },
] as const;
const names = tabs.map(({ name }) => name);

/** The last search. It outlives the screen, so that the leader finds his results again. */
let lastWords: { whose: string; text: string } | undefined;

/** Activities that a leader can share with his neighbours. */
export default function CommunityGroupActivityList() {
  const [tab, setTab] = useState(0);
  const [keywords, setKeywords] = useState(() => (lastWords?.whose === session.token ? lastWords.text : undefined));
  const [isOpen, setOpen] = useState(true);
  const [leader, setLeader] = useState<CommunityLeaderVO>({});
  const [shared, setShared] = useState<CommunityActivityVO>();

  const load = async () => {
    const answer = await ask('GET /communityLeader/detail');
    setOpen(isLeader(answer));
    if (succeeded(answer)) setLeader(answer.context);
  };
  useVisit(load);

  const search = (text: string) => {
    setKeywords(text);
    lastWords = { whose: session.token, text };
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="社区团购" />
      {isOpen ? (
        <>
          <View style={styles.search}>
            <SearchField
              placeholder="输入活动名称搜索"
              autoFocus={session.keyBoardShow}
              value={keywords ?? ''}
              onChangeText={search}
              onSearch={noop}
            />
          </View>
          <LineTabs tabs={names} active={tab} onChange={setTab} />
          <TyListView
            url="/leader/communityActivity/page"
            params={{ tabType: tabs[tab]?.tabType, ...(keywords !== undefined && { activityName: keywords }) }}
            dataPropsName="context.communityActivityPage.content"
            keyProps="activityId"
            type="community"
            renderRow={(activity) => (
              <GroupItem
                item={activity}
                id={activity.activityId}
                activityType="1"
                onShare={() => setShared(activity)}
              />
            )}
            renderEmpty={() => <TYEmpty emptyImg="friends" desc="暂无团购信息哦~" />}
          />
        </>
      ) : (
        <EmptyPage />
      )}
      {shared && (
        <GroupShareModal activityInfo={shared} customerInfo={leader} closeVisible={() => setShared(undefined)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  search: {
    height: 48,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.card,
  },
});
