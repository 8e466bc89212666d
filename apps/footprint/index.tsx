import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { LoadFailed } from '../../tykit/list/LoadFailed';
import { look } from '../../tykit/look';
import { Header } from '../../tykit/page/Header';
import { TYLoadingMask } from '../../tykit/page/LoadingMask';
import { onReturn } from '../../tykit/page/onReturn';
import { TYEmpty } from '../../tykit/page/TYEmpty';
import { clean, init, renew, retry } from './actions';
import { DeleteBar } from './components/DeleteBar';
import { EditBar } from './components/EditBar';
import { FootprintList } from './components/FootprintList';
import { footprintMain } from './constant';

/** Goods that the customer looked at in the last three months. */
export default function Footprint() {
  useEffect(() => {
    void init();
    return clean;
  }, []);
  useReturn(renew);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="我的足迹" barColor="dark-content" />
      <Body />
    </View>
  );
}

function Body() {
  const { isTYLoading, isFailed, footprintList, footprintListTotal } = footprintMain.use();
  if (isTYLoading) return <TYLoadingMask isTYLoading />;
  if (isFailed && !footprintList.length) return <LoadFailed onRetry={() => void retry()} />;
  if (!footprintListTotal) return <TYEmpty desc="暂无浏览足迹" />;
  return (
    <>
      <EditBar />
      <FootprintList />
      <DeleteBar />
    </>
  );
}

/** Runs when the customer comes back to the screen. */
function useReturn(run: () => unknown) {
  const navigation = useContext(NavigationContext);
  const returned = useEffectEvent(run);
  useEffect(() => onReturn(navigation, () => returned()), [navigation]);
}
