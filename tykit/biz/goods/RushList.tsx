import { type ReactElement, useRef } from 'react';
import { noop } from '~/core/noop';
import { delayFunc } from '~/tykit/guards';
import { TyListView } from '~/tykit/list/TyListView';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { RushItem } from './RushItem';

interface RushListProps {
  url: '/flashsale/goodsList' | '/flashsale/promotion/goodsList';
  params: Record<string, unknown>;
  /** Scrolls along above the goods. */
  renderHeader: () => ReactElement;
  /** Brings up to date what stands around the goods. */
  init: () => unknown;
}

/** Goods of a rush. When their time comes or is over, they are asked for again. */
export function RushList({ init, ...list }: RushListProps) {
  const renewGoods = useRef<() => unknown>(noop);
  const latest = useRef(init);
  latest.current = init;
  // The time of many goods is over at once.
  const turn = useRef(
    delayFunc(() => {
      latest.current();
      renewGoods.current();
    }, 1_000),
  ).current;
  return (
    <TyListView
      {...list}
      isWishRefresh
      dataPropsName="context.flashSaleGoodsVOPage.content"
      mainInit={init}
      toRefresh={(_reload, renew) => {
        renewGoods.current = renew;
      }}
      renderLoading={() => <GoodsListSkeleton />}
      renderEmpty={() => <TYEmpty desc="该时段暂无商品" marginTop={420} />}
      renderRow={(rush) => <RushItem rush={rush} onTurn={turn} />}
    />
  );
}
