/*
 * Switches between a running sale's goods and a waiting page, depending on the state in
 * `rushToBuyMain`. `load` fills that state, and the components here read it directly instead of
 * passing it down. `renew` serves both the timer for the next sale and the goods list.
 */
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { link } from '~/tykit/biz/adverts/link';
import { PopupModal } from '~/tykit/biz/adverts/PopupModal';
import { usePopups } from '~/tykit/biz/adverts/usePopups';
import { RushBanner } from '~/tykit/biz/goods/RushBanner';
import { RushList } from '~/tykit/biz/goods/RushList';
import { useMoment } from '~/tykit/countdown/useMoment';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useLoaded } from '~/tykit/page/useLoaded';
import { load, rushToBuyMain } from './state';

/** The channel of snap-ups: goods that are cheaper for a short time. */
export default function RushToBuy() {
  const { isOpen, nextStart } = rushToBuyMain.use();
  const { standIn, renew } = useLoaded(load);
  // `nextStart` is set only while no sale is running. When that moment comes, `renew` loads again,
  // `isOpen` turns true and the list replaces the waiting page without a tap.
  useMoment(nextStart ?? undefined, renew);
  const popups = usePopups('seckillChannel');
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="限时抢购" changeColor={isOpen} />
      {isOpen ? <Channel renew={renew} /> : (standIn ?? <TYEmpty emptyImg="alarm" desc="敬请期待" />)}
      <PopupModal {...popups} />
    </View>
  );
}

/**
 * `activeKey` goes into the request as the promotion status, so changing the tab changes the goods
 * asked for. `init` reloads the whole channel state along with the list; if the sale has ended by
 * then, the waiting page takes over.
 */
function Channel({ renew }: { renew: () => unknown }) {
  const { activeKey } = rushToBuyMain.use();
  return (
    <RushList
      url="/flashsale/promotion/goodsList"
      params={{ promotionStatus: activeKey }}
      renderHeader={() => <Head />}
      init={renew}
    />
  );
}

function Head() {
  const { activeKey, flashBanner } = rushToBuyMain.use();
  // A banner without a link gets no `open` handler.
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

/**
 * The band is 72 high and the banners are pulled up by 56, so they begin 16 below its top.
 */
const styles = StyleSheet.create({
  band: { height: 72, borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
});
