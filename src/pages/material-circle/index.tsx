import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { DistributionCustomerVO, ResoldSku } from '~/api/records/distribution';
import { succeeded } from '~/core/request/answer';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { ShareGoods } from '~/tykit/biz/goods/ShareGoods';
import { MatterList } from '~/tykit/biz/share/matter/MatterList';
import { delayFunc } from '~/tykit/guards';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Loading } from '~/tykit/page/Loading';
import { useVisit } from '~/tykit/page/onReturn';
import { MatterGoods } from './MatterGoods';

/** Milliseconds without a tap before the list loads, so that quick changes of the tab load it once. */
const QUIET = 1_000;

/** Texts and pictures that distributors share, about goods and about the mall. */
export default function MaterialCircle() {
  /** `tab` follows each tap at once, `matterType` follows after `QUIET` and loads the list. */
  const [tab, setTab] = useState(0);
  const [matterType, setMatterType] = useState(0);
  const [distributor, setDistributor] = useState<DistributionCustomerVO>();
  const [hasShop, setHasShop] = useState(false);
  const [goods, setGoods] = useState<ResoldSku>();
  const changeTab = useMemo(() => delayFunc(setMatterType, QUIET), []);
  const load = async () => {
    const [info, settings] = await Promise.all([
      ask('GET /distribute/distributor-info'),
      ask('GET /distribute/setting-invitor'),
    ]);
    if (succeeded(info)) setDistributor(info.context.distributionCustomerVO);
    if (succeeded(settings)) setHasShop(settings.context.distributionSettingSimVO?.shopOpenFlag === 1);
  };
  useVisit(load);
  // Until the record is loaded, rely on what the app already knows, so that the goods appear together with the texts.
  const mayShare = distributor ? distributor.forbiddenFlag === 0 : isDistributor();
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="素材广场" />
      <LineTabs
        tabs={['商品推荐', '素材推广']}
        active={tab}
        onChange={(next) => {
          if (next === tab) return;
          setTab(next);
          changeTab(next);
        }}
      />
      <MatterList
        key={matterType}
        url="/distribution/goods-matter/page/new"
        params={{ matterType }}
        nothing="该商品没有发圈素材"
        mainInit={() => void load()}
        renderGoods={({ goodsInfo }) =>
          goodsInfo && mayShare ? <MatterGoods goods={goodsInfo} onShare={setGoods} /> : null
        }
      />
      {tab !== matterType && <Loading />}
      {goods && <ShareGoods addsToShop goods={goods} hasShop={hasShop} onClose={() => setGoods(undefined)} />}
    </View>
  );
}
