import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { GroupShareModal } from '~/tykit/biz/community/GroupShareModal';
import { StoreForbid } from '~/tykit/biz/stores/StoreForbid';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYLoadingMask } from '~/tykit/page/LoadingMask';
import { usePull } from '~/tykit/page/usePull';
import { init, retry } from './actions';
import { ActivityInfo } from './components/ActivityInfo';
import { BottomBar } from './components/BottomBar';
import { Goods } from './components/Goods';
import { GoodsPanel } from './components/GoodsPanel';
import { Introduction } from './components/Introduction';
import { Members } from './components/Members';
import { StoreHead } from './components/StoreHead';
import { detailMain } from './constant';

/** What neighbours buy together, for the leader who helps to sell it. */
export default function CommunityGroupActivityDetail({ route }: ScreenProps<'CommunityGroupActivityDetail'>) {
  const { activityId = '', shareUserId, activityType } = route.params;
  const { isLoadingList, activityDetail, refusal, customerInfo, shareModalVisible } = detailMain.use();
  const pull = usePull(() => init({ activityId, shareUserId, activityType }));
  useEffect(() => {
    void init({ activityId, shareUserId, activityType });
    return detailMain.clean;
  }, [activityId, shareUserId, activityType]);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <TYLoadingMask isTYLoading={isLoadingList} />
      <Header title={activityDetail?.activityName ?? ''} />
      {activityDetail ? (
        <>
          <ScrollView refreshControl={pull} contentContainerStyle={{ paddingBottom: look.edge }}>
            <StoreHead />
            <ActivityInfo />
            <Goods />
            <Members />
            <Introduction />
          </ScrollView>
          <BottomBar />
        </>
      ) : (
        !isLoadingList && <LoadFailed onRetry={retry} reason={refusal} />
      )}
      <StoreForbid />
      {shareModalVisible && activityDetail && (
        <GroupShareModal
          activityInfo={activityDetail}
          customerInfo={customerInfo}
          closeVisible={() => detailMain.set({ shareModalVisible: false })}
        />
      )}
      <GoodsPanel />
    </View>
  );
}
