import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import type { NewcomerOffers } from '~/api/records/coupons';
import type { ListedSku } from '~/api/records/discovery';
import { tip } from '~/core/msg';
import { mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { parseJson } from '~/core/util/text';
import { Banners } from '~/tykit/biz/adverts/Banners';
import { type LinkRecord, link } from '~/tykit/biz/adverts/link';
import { useChooser } from '~/tykit/biz/choose/useChooser';
import { ShareGoods } from '~/tykit/biz/goods/ShareGoods';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { HintBar } from '~/tykit/page/HintBar';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Tap } from '~/tykit/Tap';
import { NewExclusiveGoodsList } from './NewExclusiveGoodsList';
import { NewExclusivePart } from './NewExclusivePart';

/** The mall's offers for new buyers. */
export default function NewExclusive() {
  return (
    <LoadedPage title="新人专享福利" load={() => ask('GET /newcomer/purchase/detail')}>
      {(offers, reload, renew) => <Offers offers={offers} reload={reload} renew={renew} />}
    </LoadedPage>
  );
}

interface Poster {
  src?: string;
  link?: LinkRecord;
}
function postersOf(text = ''): readonly Poster[] {
  const posters = parseJson<Poster[]>(text);
  return Array.isArray(posters) ? posters : [];
}

interface OffersProps {
  offers: Partial<NewcomerOffers>;
  reload: () => void;
  renew: () => Promise<unknown>;
}

function Offers({ offers, reload, renew }: OffersProps) {
  const [showsRules, setShowsRules] = useState(false);
  const [shared, setShared] = useState<ListedSku>();
  const [hasShop, setHasShop] = useState(false);
  const { choose, chooser } = useChooser({ isGoodsList: true });
  const { fetchFlag = false, coupons = [], goods = [], newcomerPurchaseConfig: config = {} } = offers;
  const posters = postersOf(config.poster);

  const getPurchase = async () => {
    const answer = await ask('POST /newcomer/purchase/fetch');
    // The coupons may have been given although the request seems to have failed.
    const recheck = mayBeDone(answer) ? await ask('GET /newcomer/purchase/detail') : undefined;
    if (!succeeded(answer) && !recheck?.context?.fetchFlag) {
      tipFailure(answer);
      return renew();
    }
    tip('领取成功');
    reload();
  };
  const share = async (sku: ListedSku) => {
    setShared(sku);
    const { context } = await ask('GET /distribute/setting-invitor');
    setHasShop(Number(context?.distributionSettingSimVO?.shopOpenFlag) > 0);
  };
  return (
    <>
      <Tap label="活动规则" onPress={() => setShowsRules(true)}>
        <HintBar text="活动规则" />
      </Tap>
      <ScrollView contentContainerStyle={{ paddingVertical: look.edge, gap: look.edge }}>
        {posters.length > 0 && (
          <View style={{ paddingHorizontal: look.edge }}>
            <Banners
              height={120}
              banners={posters.map((one) => ({ picture: one.src, open: one.link && (() => link(one.link)) }))}
            />
          </View>
        )}
        {coupons.length > 0 && (
          <NewExclusivePart
            coupons={coupons}
            isTaken={fetchFlag}
            isInRows={!config.couponLayout}
            onTake={getPurchase}
          />
        )}
        {goods.length > 0 && (
          <NewExclusiveGoodsList
            goods={goods}
            layout={config.goodsLayout ?? 0}
            onAdd={({ goodsInfoId }) => void choose(goodsInfoId)}
            onShare={share}
          />
        )}
      </ScrollView>
      {chooser}
      <ShareGoods addsToShop goods={shared} hasShop={hasShop} onClose={() => setShared(undefined)} />
      <RuleExplanationModal
        visible={showsRules}
        title="活动规则"
        rule={config.ruleDetail}
        emptyText="暂无说明"
        onClose={() => setShowsRules(false)}
      />
    </>
  );
}
