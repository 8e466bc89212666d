import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { device } from '~/platform/device';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { GrouponChoose } from '~/tykit/biz/choose/groupon/GrouponChoose';
import { GroupAvatar } from '~/tykit/biz/groupon/GroupAvatar';
import { GrouponCard } from '~/tykit/biz/groupon/GrouponCard';
import { GrouponJoinNotice } from '~/tykit/biz/groupon/GrouponJoinNotice';
import { GrouponOpenGroupItem } from '~/tykit/biz/groupon/GrouponOpenGroupItem';
import { GrouponWaitGroupSheet } from '~/tykit/biz/groupon/GrouponWaitGroupSheet';
import { SpellGroupPlayRules } from '~/tykit/biz/groupon/SpellGroupPlayRules';
import { GoodsShareModal } from '~/tykit/biz/share/GoodsShareModal';
import { ShareType } from '~/tykit/biz/share/goodsShare';
import { pageCard } from '~/tykit/cards';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { More } from '~/tykit/page/Card';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsGridSkeleton } from '~/tykit/skeleton/GoodsGridSkeleton';
import { Text } from '~/tykit/Text';
import { GroupBuyDetailPartA } from './GroupBuyDetailPartA';
import { GroupBuyGoodsCard } from './GroupBuyGoodsCard';
import { type GroupOnShow, leadOn, loadGroup, mayBuy, Option } from './group';

const JOIN = '立刻参团';

/** The page of a group: its goods, its members, and how many are missing. */
export default function GroupBuyDetail({ route }: ScreenProps<'GroupBuyDetail'>) {
  const { grouponNo = '' } = route.params;
  return (
    <LoadedPage title="参团详情" load={(shown?: GroupOnShow) => loadGroup(grouponNo, shown)} refused={leadOn}>
      {(detail, _reload, renew) => <Group detail={detail} grouponNo={grouponNo} renew={renew} />}
    </LoadedPage>
  );
}

interface GroupProps {
  detail: GroupOnShow;
  grouponNo: string;
  /** Updates the group. */
  renew: () => void;
}

const openGroup = ({ grouponNo = '' }) => msg.emit('router: goToNext', { routeName: 'GroupBuyDetail', grouponNo });

function Group({ detail, grouponNo, renew }: GroupProps) {
  const [panel, setPanel] = useState<'members' | 'groups' | 'share'>();
  const [isChoosing, setChoosing] = useState(false);
  /** Number of the group to join; absent to open a new one. */
  const [target, setTarget] = useState<string>();
  const close = () => setPanel(undefined);
  const card = (useWindowDimensions().width - 2 * look.edge - look.gap) / 2 - 2 * INSET;

  const { grouponDetails, goodsInfos, sku, grouponInstanceList = [], ...goods } = detail;
  const { grouponActivity = {}, grouponDetailOptStatus: option = Option.Join, customerVOList = [] } = grouponDetails;

  const choose = (joined?: string) => {
    setTarget(joined);
    setPanel(undefined);
    setChoosing(true);
  };
  const joinOther = ({ grouponNo: other }: { grouponNo?: string }) => checkNavigate(() => choose(other));
  const buy = async () => {
    const joined = option === Option.Open ? null : grouponNo;
    if (await mayBuy(sku.goodsInfoId, joined, renew)) choose(joined ?? undefined);
  };
  const act = () => {
    if (option === Option.Invite) return setPanel('share');
    if (Option.Others.includes(option)) return msg.emit('router: goToNext', { routeName: 'GrouponCenter' });
    return checkNavigate(buy);
  };

  return (
    <>
      <TyListView
        url="/groupon/center/list"
        dataPropsName="context.grouponCenterVOList.content"
        keyProps="goodsId"
        numColumns={2}
        columnWrapperStyle={styles.columns}
        renderLoading={() => <GoodsGridSkeleton />}
        renderEmpty={() => <TYEmpty emptyImg="friends" desc="暂无拼团信息哦~" />}
        renderRow={(other) => (
          <View style={styles.other}>
            <GrouponCard goods={other} width={card} />
          </View>
        )}
        renderHeader={() => (
          <View style={{ paddingBottom: look.edge }}>
            <GroupBuyGoodsCard {...detail} />
            <GroupBuyDetailPartA detail={detail} onAct={act} onMembers={() => setPanel('members')} onEnd={renew} />
            <View style={{ marginTop: look.gap }}>
              <SpellGroupPlayRules />
            </View>
            {option === Option.Open && grouponInstanceList.length > 0 && (
              <View style={styles.waiting}>
                <View style={styles.title}>
                  <Text style={{ fontWeight: '600' }}>直接参与下面的团</Text>
                  <More text="查看更多" onPress={() => setPanel('groups')} />
                </View>
                {grouponInstanceList.slice(0, 2).map((group) => (
                  <GrouponOpenGroupItem
                    key={group.grouponNo}
                    group={group}
                    action={JOIN}
                    onJoin={joinOther}
                    onEnd={renew}
                  />
                ))}
              </View>
            )}
            <Text style={styles.heading}>精选拼团</Text>
          </View>
        )}
      />
      <View pointerEvents="box-none" style={styles.notice}>
        <GrouponJoinNotice
          grouponActivityId={grouponActivity.grouponActivityId}
          grouponNo={grouponNo}
          onJoin={openGroup}
        />
      </View>
      {isChoosing && (
        <GrouponChoose
          visible
          changeSpecVisible={setChoosing}
          // A group buys one SKU only.
          data={{ ...goods, skuId: sku.goodsInfoId, goodsInfos: [sku] }}
          grouponNum={grouponActivity.grouponNum}
          grouponNo={target}
        />
      )}
      {panel === 'members' && (
        <BottomPanel title="参团人员" onClose={close}>
          <ScrollView contentContainerStyle={styles.members}>
            {customerVOList.map(({ headimgurl }, at) => (
              <GroupAvatar key={at} src={headimgurl} size={56} />
            ))}
          </ScrollView>
        </BottomPanel>
      )}
      {panel === 'groups' && (
        <GrouponWaitGroupSheet
          grouponActivityId={grouponActivity.grouponActivityId}
          action={JOIN}
          onJoin={joinOther}
          onClose={close}
        />
      )}
      {panel === 'share' && (
        <GoodsShareModal
          goodsInfo={sku}
          shareType={ShareType.Groupon}
          grouponNo={grouponNo}
          grouponActivityId={grouponActivity.grouponActivityId}
          closeVisible={close}
        />
      )}
    </>
  );
}

/** Padding of the cards with other goods. */
const INSET = 8;

const styles = StyleSheet.create({
  columns: { marginHorizontal: look.edge, marginBottom: look.gap, gap: look.gap },
  other: { padding: INSET, borderRadius: look.radius, backgroundColor: look.card },
  waiting: { ...pageCard, paddingHorizontal: look.edge },
  title: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  heading: { marginTop: 16, fontSize: 16, fontWeight: '600', textAlign: 'center' },
  notice: { position: 'absolute', top: device.top + 52, left: look.edge },
  members: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, justifyContent: 'center' },
});
