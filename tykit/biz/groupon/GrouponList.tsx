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
  /** Where there are no goods. */
  emptyText: string;
  /** Scrolls along above the goods. */
  renderHeader?: () => ReactElement;
}

/** Goods that are bought in groups. */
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
