import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { link } from '~/tykit/biz/adverts/link';
import { PopupModal } from '~/tykit/biz/adverts/PopupModal';
import { usePopups } from '~/tykit/biz/adverts/usePopups';
import { RushBanner } from '~/tykit/biz/goods/RushBanner';
import { RushList } from '~/tykit/biz/goods/RushList';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Loading } from '~/tykit/page/Loading';
import { useReturn } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { init, rushToBuyMain } from './state';

/** Goods that cost less for a short time. */
export default function RushToBuy() {
  const { isLoadingFlag, isOpen } = rushToBuyMain.use();
  const popups = usePopups('seckillChannel');
  const start = () => {
    rushToBuyMain.set({ isLoadingFlag: true });
    void init();
  };
  useEffect(start, []);
  useReturn(init);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="限时抢购" changeColor={isOpen} />
      {isOpen ? (
        <Channel />
      ) : isLoadingFlag ? null : isOpen === undefined ? (
        <LoadFailed onRetry={start} />
      ) : (
        <TYEmpty emptyImg="alarm" desc="敬请期待" />
      )}
      {isLoadingFlag && <Loading />}
      <PopupModal {...popups} />
    </View>
  );
}

function Channel() {
  const { activeKey } = rushToBuyMain.use();
  return (
    <RushList
      url="/flashsale/promotion/goodsList"
      params={{ promotionStatus: activeKey }}
      renderHeader={() => <Head />}
      init={init}
    />
  );
}

function Head() {
  const { activeKey, flashBanner } = rushToBuyMain.use();
  const banners = flashBanner.map(({ artworkUrl, link: target }) => ({
    picture: artworkUrl,
    open: target && (() => link(target)),
  }));
  return (
    <>
      <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.band} />
      <View style={{ marginTop: -56, marginBottom: look.gap }}>
        <RushBanner banners={banners} />
      </View>
      <LineTabs
        tabs={['火爆进行中', '精彩预告']}
        active={activeKey}
        onChange={(key) => rushToBuyMain.set({ activeKey: key as 0 | 1 })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  band: { height: 72, borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
});
