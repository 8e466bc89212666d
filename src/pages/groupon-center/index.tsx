import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { GrouponCenterVO } from '~/api/records/promotions';
import { succeeded } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { withExtras } from '~/core/util/inTime';
import { parseJson } from '~/core/util/text';
import { Banners } from '~/tykit/biz/adverts/Banners';
import { type LinkRecord, link } from '~/tykit/biz/adverts/link';
import { PopupModal } from '~/tykit/biz/adverts/PopupModal';
import { usePopups } from '~/tykit/biz/adverts/usePopups';
import { useCates } from '~/tykit/biz/groupon/cates';
import { GrouponBand } from '~/tykit/biz/groupon/GrouponBand';
import { GrouponFooter } from '~/tykit/biz/groupon/GrouponFooter';
import { GrouponList } from '~/tykit/biz/groupon/GrouponList';
import { openGroupGoods } from '~/tykit/biz/groupon/GrouponListItem';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { LineTabs } from '~/tykit/page/LineTabs';
import { useReturn } from '~/tykit/page/onReturn';
import { platformConst } from '~/tykit/platformConst';
import { Text } from '~/tykit/Text';
import { GrouponHotRecommend } from './GrouponHotRecommend';

interface Advert {
  artworkUrl?: string;
  /** A SKU that is sold in groups. Without it `link` is opened. */
  linkGoodsInfoId?: string;
  link?: LinkRecord;
}

const HOT = 15;

/** The adverts and popular goods above the list. Parts that fail to load are left out, or keep their old content. */
function useAbove() {
  const [adverts, setAdverts] = useState<readonly Advert[]>([]);
  const [hot, setHot] = useState<readonly GrouponCenterVO[]>();
  const load = useCallback(async () => {
    const [goods, setting] = await withExtras(
      ask('POST /groupon/center/list', { body: { pageNum: 0, pageSize: HOT } }),
      ask('GET /groupon/setting/info'),
    );
    if (setting && succeeded(setting)) {
      const banners = parseJson<Advert[]>(setting.context.grouponSettingVO?.advert);
      setAdverts(Array.isArray(banners) ? banners : []);
    }
    const list = succeeded(goods) ? (goods.context.grouponCenterVOList?.content ?? []) : undefined;
    setHot((before) => list ?? before ?? []);
  }, []);
  useEffect(() => void load(), [load]);
  return { adverts, hot, load };
}

/** The start page for buying in groups. */
export default function GrouponCenter() {
  const cates = useCates();
  const above = useAbove();
  const popups = usePopups('groupChannel');
  const renew = () => {
    void cates.load();
    void above.load();
  };
  useReturn(renew);
  // The categories stay visible when everything above them has been scrolled away.
  const [headHeight, setHeadHeight] = useState(0);
  const [isPinned, setPinned] = useState(false);
  const tabs = <LineTabs {...cates.tabs} scrolls />;

  const banners = above.adverts.map(({ artworkUrl, linkGoodsInfoId, link: target }) => ({
    picture: artworkUrl,
    open: linkGoodsInfoId ? () => openGroupGoods(linkGoodsInfoId) : target && (() => link(target)),
  }));
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <GrouponBand title="拼购" />
      <View style={{ flex: 1 }}>
        <GrouponList
          params={cates.params}
          emptyText="暂无拼团信息哦~"
          mainInit={renew}
          answerTop={headHeight}
          onScroll={({ nativeEvent }) => setPinned(headHeight > 0 && nativeEvent.contentOffset.y > headHeight)}
          renderHeader={() => (
            <>
              <View onLayout={({ nativeEvent }) => setHeadHeight(nativeEvent.layout.height)}>
                <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.band} />
                {banners.length > 0 && (
                  <View style={styles.banner}>
                    <Banners banners={banners} height={platformConst.screenWidth * 0.32} />
                  </View>
                )}
                {above.hot?.length !== 0 && <GrouponHotRecommend goods={above.hot} />}
                <Text style={styles.title}>精选拼团</Text>
              </View>
              {tabs}
            </>
          )}
        />
        {isPinned && <View style={styles.pinned}>{tabs}</View>}
      </View>
      <GrouponFooter currTab="拼购" />
      <PopupModal {...popups} />
    </View>
  );
}

const OVERLAP = 60;

const styles = StyleSheet.create({
  band: { height: OVERLAP, marginBottom: -OVERLAP, borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
  banner: { marginHorizontal: look.edge, marginBottom: look.gap },
  title: {
    paddingHorizontal: look.edge,
    paddingTop: look.edge,
    fontSize: 16,
    fontWeight: '600',
    backgroundColor: look.card,
  },
  pinned: { position: 'absolute', top: 0, left: 0, right: 0 },
});
