import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CommunityActivityVO, CommunityLeaderVO } from '~/api/records/community';
import { msg } from '~/core/msg';
import { RealNameStatus } from '~/tykit/biz/account/RealNameStatus';
import { useRealName } from '~/tykit/biz/account/useRealName';
import { GroupItem } from '~/tykit/biz/community/GroupItem';
import { GroupShareModal } from '~/tykit/biz/community/GroupShareModal';
import { BELOW_BACK, OVERLAP, ResellerHead } from '~/tykit/biz/reselling/ResellerHead';
import { lacks, useCentre } from '~/tykit/biz/reselling/useCentre';
import { MoreFailed, TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { KitModal } from '~/tykit/modal/KitModal';
import { Layer } from '~/tykit/modal/Layer';
import { EmptyPage } from '~/tykit/page/EmptyPage';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { GroupCenterData, GroupCenterEntry, GroupCenterMember } from './cards';
import { loadCentre } from './load';

/** By index: the `tabType` of the request. */
const tabs = ['正在帮卖', '历史帮卖'];

/** Why the leader can't work now. */
function lockOf({ checkStatus, disableReason = '' }: CommunityLeaderVO) {
  if (checkStatus === 0) return { title: '您的团长资格正在审核中' };
  if (checkStatus === 3)
    return {
      title: '您的团长资格已被取消',
      content: `原因是：${disableReason}，如有疑义，请联系平台工作人员。`,
    };
}

/** A leader's earnings and entries to his tasks. */
export default function CommunityGroupCenter() {
  const { realName, renewRealName } = useRealName();
  const { centre, standIn, renew } = useCentre(() => {
    void renewRealName();
    return loadCentre();
  });
  const { isOpen, leader = {}, figures } = centre;
  const [tabType, setTabType] = useState(0);
  const [forbiddenShow, setForbiddenShow] = useState(false);
  const [shared, setShared] = useState<CommunityActivityVO>();

  if (standIn || !isOpen)
    return (
      <View style={styles.page}>
        <Header title="团长中心" />
        {standIn ?? <EmptyPage />}
      </View>
    );
  const lock = lockOf(leader);
  return (
    <View style={styles.page}>
      <TyListView
        url="/communityAssistRecord/page"
        params={{ tabType }}
        dataPropsName="context.communityActivityPage.content"
        keyProps="activityId"
        type="community"
        mainInit={renew}
        renderLoading={() => <Loading />}
        renderHeader={() => (
          <>
            <ResellerHead
              customer={{ headImg: leader.headImg, customerName: leader.leaderName }}
              right={realName && <RealNameStatus text={realName.text} />}
            />
            <View style={styles.cards}>
              <GroupCenterEntry leader={leader} />
              <GroupCenterData figures={figures} />
              <GroupCenterMember leader={leader} />
              {lacks(centre, 'figures') && <MoreFailed onRetry={() => void renew()} />}
            </View>
            <LineTabs tabs={tabs} active={tabType} onChange={setTabType} />
          </>
        )}
        renderRow={(activity) => (
          <GroupItem item={activity} id={activity.activityId} onShare={() => setShared(activity)} />
        )}
        renderEmpty={() => <TYEmpty emptyImg="friends" desc="暂无团购信息哦~" marginTop={560} />}
      />
      {lock && (
        <Layer title={lock.title}>
          <Tap label={lock.title} onPress={() => setForbiddenShow(true)} style={StyleSheet.absoluteFill} />
          <Tap label="返回" onPress={() => msg.emit('router: back')} style={styles.back} />
          <KitModal
            type="warning"
            visible={forbiddenShow}
            {...lock}
            showCancel={false}
            onOk={() => setForbiddenShow(false)}
            onCancel={() => setForbiddenShow(false)}
          />
        </Layer>
      )}
      {shared && (
        <GroupShareModal activityInfo={shared} customerInfo={leader} closeVisible={() => setShared(undefined)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: look.ground },
  cards: { marginTop: -OVERLAP, marginHorizontal: look.edge, marginBottom: look.gap, gap: look.gap },
  back: { position: 'absolute', top: 0, left: 0, width: 64, height: BELOW_BACK },
});
