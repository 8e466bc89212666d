import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { GroupShareModal } from '~/tykit/biz/community/GroupShareModal';
import { StoreForbid } from '~/tykit/biz/stores/StoreForbid';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useLoaded } from '~/tykit/page/useLoaded';
import { usePull } from '~/tykit/page/usePull';
import { load } from './actions';
import { ActivityInfo } from './components/ActivityInfo';
import { BottomBar } from './components/BottomBar';
import { Goods } from './components/Goods';
import { GoodsPanel } from './components/GoodsPanel';
import { Introduction } from './components/Introduction';
import { Members } from './components/Members';
import { StoreHead } from './components/StoreHead';
import { detailMain } from './constant';

/** A community activity, for the leader who helps to sell it and for neighbours with whom he has shared it. */
export default function CommunityGroupActivityDetail({ route }: ScreenProps<'CommunityGroupActivityDetail'>) {
  const { activityId = '', shareUserId, activityType } = route.params;
  const { activityDetail, customerInfo, shareModalVisible } = detailMain.use();
  const { standIn, renew } = useLoaded(() => load({ activityId, shareUserId, activityType }));
  const pull = usePull(renew);
  useEffect(() => detailMain.clean, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={activityDetail?.activityName ?? '社区团购'} />
      {standIn ?? (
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
