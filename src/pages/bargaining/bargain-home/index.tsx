import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { BargainGoodsVO } from '~/api/records/games';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { parseJson } from '~/core/util/text';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { useIsCustomer } from '~/tykit/biz/account/useIsCustomer';
import { Banners } from '~/tykit/biz/adverts/Banners';
import { type LinkRecord, link } from '~/tykit/biz/adverts/link';
import { BargainCard } from '~/tykit/biz/bargain/BargainCard';
import { pressOffer } from '~/tykit/biz/bargain/deal';
import { statusOfOffer } from '~/tykit/biz/bargain/status';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Icon } from '~/tykit/Icon';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { useVisit } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { platformConst } from '~/tykit/platformConst';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface Advert {
  artworkUrl?: string;
  link?: LinkRecord | '';
}

const configOf = (configType: string) => ask('POST /config/unlogin/findByConfigType', { body: { configType } });

/** Goods that get cheaper with every friend who helps. */
export default function BargainHome({ route }: ScreenProps<'BargainHome'>) {
  const { storeId } = route.params;
  const [adverts, setAdverts] = useState<Advert[]>([]);
  // Absent while the dialog with the rules is closed.
  const [rule, setRule] = useState<string>();
  const list = useListLoads();
  const isCustomer = useIsCustomer();

  const readAdverts = async () => {
    const answer = await configOf('bargain_goods_sale_poster');
    if (!succeeded(answer)) return;
    const list = parseJson<Advert[]>(answer.context.config?.context);
    setAdverts(Array.isArray(list) ? list : []);
  };
  useVisit(readAdverts);
  const showRule = async () => {
    const answer = await configOf('bargain_goods_rule');
    if (succeeded(answer)) setRule(answer.context.config?.context ?? '');
    else tipFailure(answer);
  };

  const banners = adverts.map(({ artworkUrl, link: target }) => ({
    picture: artworkUrl,
    open: target ? () => link(target) : undefined,
  }));
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="砍价活动" />
      <View style={styles.bar}>
        <SlowTap label="砍价规则" reach={8} onPress={showRule} style={styles.key}>
          <Icon name="help" size={16} />
          <Text>砍价规则</Text>
        </SlowTap>
        <Tap
          label="我的砍价"
          reach={8}
          onPress={() => checkNavigate(() => msg.emit('router: goToNext', { routeName: 'MyBargain' }))}
          style={styles.pill}
        >
          <Text style={{ fontSize: 12 }}>我的砍价</Text>
          <Icon name="next" size={12} />
        </Tap>
      </View>
      <TyListView
        url={isCustomer ? '/bargaingoods/page' : '/bargaingoods/unlogin/page'}
        params={{ storeId: storeId ?? null }}
        dataPropsName="context.content"
        keyProps="bargainGoodsId"
        pageSize={15}
        getServerTime
        toRefresh={list.toRefresh}
        renderHeader={() =>
          banners.length ? (
            <View style={styles.banner}>
              <Banners banners={banners} height={platformConst.screenWidth * 0.32} />
            </View>
          ) : null
        }
        extraData={banners}
        renderRow={(offer) => <BargainHomeItem offer={offer} onRefused={list.reload} />}
        renderEmpty={() => <TYEmpty emptyImg="gift" desc="暂无砍价商品" />}
      />
      <RuleExplanationModal
        fits
        visible={rule !== undefined}
        title="砍价规则介绍"
        rule={rule}
        onClose={() => setRule(undefined)}
      />
    </View>
  );
}

function BargainHomeItem({ offer, onRefused }: { offer: BargainGoodsVO; onRefused: () => void }) {
  const { bargainGoodsId, goodsInfoVO, bargainPrice, marketPrice, bargainVO } = offer;
  const status = statusOfOffer(offer, serverNow());
  return (
    <BargainCard
      sku={goodsInfoVO}
      status={status}
      bargainPrice={bargainPrice}
      marketPrice={marketPrice}
      bargainedAmount={bargainVO?.bargainedAmount}
      onPress={() =>
        msg.emit('router: goToNext', {
          routeName: 'BargainGoodsDetail',
          id: bargainGoodsId,
          goodsId: goodsInfoVO?.goodsInfoId,
        })
      }
      onButton={bargainVO || status === 'start' ? () => pressOffer(offer, onRefused) : undefined}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 44,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: look.card,
  },
  key: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  pill: {
    minHeight: 28,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 14,
    backgroundColor: look.muted,
  },
  banner: { marginHorizontal: look.edge, marginTop: look.gap },
});
