import { useMemo } from 'react';
import type { Favourite } from '~/api/records/favourites';
import { Relax } from '~/core/state/store';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { roomForCart } from '~/tykit/biz/cart/MiniPurchase';
import { useChooser } from '~/tykit/biz/choose/useChooser';
import { everyColumn } from '~/tykit/biz/goods/columns';
import type { Listed } from '~/tykit/list/rows';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import type { UserStoreStore } from '../store';
import { FavouriteRow, type FavouriteRowProps } from './FavouriteRow';

type Extra = { checkedItems: readonly string[]; row: FavouriteRowProps };

const renderRow = (goods: Listed<Favourite>, { checkedItems, row }: Extra) => (
  <FavouriteRow {...row} goods={goods} checked={checkedItems.includes(goods.goodsInfoId)} />
);
const renderEmpty = () => <TYEmpty emptyImg="gift" desc="您还没有收藏商品哦" isToGoodsList />;

export const FavouriteList = Relax<UserStoreStore, { isEdit: boolean }>()(
  [
    'starts',
    'checkedItems',
    'displayField',
    'isShow',
    'initFollowList',
    'checkSingleItem',
    'saveCheckedSku',
    'isSkeletonShow',
  ],
  ({ isEdit, relaxProps: { starts, checkedItems, displayField = everyColumn, isShow, ...store } }) => {
    const { checkSingleItem, saveCheckedSku, isSkeletonShow } = store;
    const { choose, chooser, isOpening } = useChooser();
    const row = useMemo<FavouriteRowProps>(
      () => ({
        isEdit,
        displayField,
        isShow,
        isDistributor: isDistributor(),
        checkedBackFun: checkSingleItem,
        onAdd: ({ goodsInfoId }) => void choose(goodsInfoId),
        onShare: saveCheckedSku,
      }),
      [isEdit, displayField, isShow, checkSingleItem, saveCheckedSku, choose],
    );
    const extraData = useMemo(() => ({ checkedItems, row }), [checkedItems, row]);
    return (
      <>
        <TyListView
          key={starts}
          url="/goods/goodsFollows/new"
          pageSize={15}
          isOrder
          keyProps="goodsInfoId"
          extraData={extraData}
          renderRow={renderRow}
          renderEmpty={renderEmpty}
          onDataReached={store.initFollowList}
          loadingStatus={isSkeletonShow}
          noMoreStyle={roomForCart}
          style={{ marginTop: 10, backgroundColor: look.card }}
        />
        {chooser}
        {isOpening && <Loading />}
      </>
    );
  },
);
