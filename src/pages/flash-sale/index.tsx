import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { link } from '~/tykit/biz/adverts/link';
import { RushBanner } from '~/tykit/biz/goods/RushBanner';
import { RushList } from '~/tykit/biz/goods/RushList';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Scenes } from './Scenes';
import { flashSaleMain, load } from './state';

/** The flash sales of the day. */
export default function FlashSale() {
  const { standIn, renew } = useLoaded(load);
  useEffect(() => flashSaleMain.clean, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="限时秒杀" />
      {standIn ?? (
        <>
          <Scenes />
          <FlashSaleGoodsList renew={renew} />
        </>
      )}
    </View>
  );
}

/** Goods of the chosen time and category. */
function FlashSaleGoodsList({ renew }: { renew: () => unknown }) {
  const { activityDate, activityTime, cateId } = flashSaleMain.use();
  return (
    <RushList
      url="/flashsale/goodsList"
      params={{ activityDate, activityTime, cateId }}
      renderHeader={() => <Head />}
      init={renew}
    />
  );
}

/** The categories and, overlapping their coloured band, the channel's adverts. */
function Head() {
  const { cateList, cateId, flashBanner } = flashSaleMain.use();
  const cates = cateList[0]?.cateId ? [{ cateId: undefined, cateName: '全部' }, ...cateList] : cateList;
  const banners = flashBanner.map(({ src, link: target }) => ({ picture: src, open: target && (() => link(target)) }));
  return (
    <>
      <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.band}>
        <LineTabs
          scrolls
          isOnTheme
          tabs={cates.map(({ cateName = '' }) => cateName)}
          active={cates.findIndex((cate) => cate.cateId === cateId)}
          onChange={(at) => flashSaleMain.set({ cateId: cates[at]?.cateId })}
        />
      </LinearGradient>
      <View style={{ marginTop: -OVERLAP }}>
        <RushBanner banners={banners} />
      </View>
    </>
  );
}

const OVERLAP = 55;

const styles = StyleSheet.create({
  band: { paddingBottom: OVERLAP, borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
});
