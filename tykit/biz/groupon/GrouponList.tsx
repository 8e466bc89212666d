import type { ReactElement } from 'react';
import type { ListViewProps } from '~/tykit/list/TyListView';
import { TyListView } from '~/tykit/list/TyListView';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { GrouponListItem } from './GrouponListItem';

interface GrouponListProps
  extends Pick<
    ListViewProps<'/groupon/center/list', 'context.grouponCenterVOList.content', object, object>,
    'params' | 'mainInit' | 'onScroll' | 'answerTop'
  > {
  /** Shown when there are no goods. */
  emptyText: string;
  /** Shown above the goods, and scrolls with them. */
  renderHeader?: () => ReactElement;
}

/** A list of goods for group buying. */
export const GrouponList = ({ emptyText, ...list }: GrouponListProps) => (
  <TyListView
    {...list}
    isWishRefresh
    url="/groupon/center/list"
    dataPropsName="context.grouponCenterVOList.content"
    keyProps="goodsId"
    renderLoading={() => <GoodsListSkeleton />}
    renderEmpty={() => <TYEmpty emptyImg="friends" desc={emptyText} marginTop={360} />}
    renderRow={(goods) => <GrouponListItem goodInfo={goods} />}
  />
);
