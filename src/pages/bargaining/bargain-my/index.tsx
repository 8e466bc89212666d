import { View } from 'react-native';
import type { BargainVO } from '~/api/records/games';
import { serverNow } from '~/api/serverClock';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { BargainCard } from '~/tykit/biz/bargain/BargainCard';
import { buyBargain, openProgress } from '~/tykit/biz/bargain/deal';
import { statusOf } from '~/tykit/biz/bargain/status';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';

/** The buyer's bargains. */
export default function MyBargain(_: ScreenProps<'MyBargain'>) {
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="我的砍价" />
      <TyListView
        url="/bargain/page"
        dataPropsName="context.content"
        keyProps="bargainId"
        pageSize={15}
        getServerTime
        renderRow={(bargain) => <MyBargainItem bargain={bargain} />}
        renderEmpty={() => <TYEmpty desc="暂无砍价商品" />}
      />
    </View>
  );
}

function MyBargainItem({ bargain }: { bargain: BargainVO }) {
  const { bargainId, bargainGoodsId = '', goodsInfoVO, bargainGoodsVO, marketPrice, bargainedAmount } = bargain;
  const press = () => {
    if (statusOf(bargain, serverNow()) === 'success') return buyBargain(bargainId);
    return bargainId ? openProgress(bargainId) : tip('参数有误');
  };
  return (
    <BargainCard
      sku={goodsInfoVO}
      status={statusOf(bargain, serverNow())}
      bargainPrice={bargainGoodsVO?.bargainPrice}
      marketPrice={marketPrice}
      bargainedAmount={bargainedAmount}
      onPress={() =>
        msg.emit('router: goToNext', {
          routeName: 'BargainGoodsDetail',
          id: bargainGoodsId,
          goodsId: goodsInfoVO?.goodsInfoId,
        })
      }
      onButton={press}
    />
  );
}
