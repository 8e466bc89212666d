import { type ReactElement, useRef } from 'react';
import { delayFunc } from '~/tykit/guards';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { RushItem } from './RushItem';

interface RushListProps {
  url: '/flashsale/goodsList' | '/flashsale/promotion/goodsList';
  params: Record<string, unknown>;
  /** Shown above the goods, and scrolls with them. */
  renderHeader: () => ReactElement;
  /** Reloads the parts of the screen around the goods. */
  init: () => unknown;
}

/** A list of goods in a flash sale or snap-up. It is loaded again when the sale of any goods begins or ends. */
export function RushList({ init, ...props }: RushListProps) {
  const list = useListLoads();
  const latest = useRef(init);
  latest.current = init;
  // The sales of many goods end at the same moment. One reload is enough for all.
  const turn = useRef(
    delayFunc(() => {
      latest.current();
      void list.renew();
    }, 1_000),
  ).current;
  return (
    <TyListView
      {...props}
      isWishRefresh
      dataPropsName="context.flashSaleGoodsVOPage.content"
      mainInit={init}
      toRefresh={list.toRefresh}
      renderLoading={() => <GoodsListSkeleton />}
      renderEmpty={() => <TYEmpty desc="该时段暂无商品" marginTop={420} />}
      renderRow={(rush) => <RushItem rush={rush} onTurn={turn} />}
    />
  );
}
