import { type ReactNode, useLayoutEffect, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { FilterOptions, ListedSku, ListedSpu } from '~/api/records/discovery';
import { Relax } from '~/core/state/store';
import { deepEqual } from '~/core/util/equal';
import type { Reached } from '~/tykit/list/pages';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Spinner } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { isDistributor } from '../account/loggedIn';
import type { useChooser } from '../choose/useChooser';
import { openGoods } from '../goods/open';
import { GoodsListItem, GoodsListSpuItem, type ItemProps } from './rows';
import type { Question } from './state';
import type { ListingStore } from './store';

type Row = ListedSku & ListedSpu;

export interface GoodsListViewProps extends Pick<ReturnType<typeof useChooser>, 'choose'> {
  /** Absent until the list can be requested. */
  question?: Question;
  /** The first answer has to bring the filter options, which `onOptions` receives. */
  needsOptions?: boolean;
  onOptions?: (answer: Reached<FilterOptions>) => void;
  /** Called when the user retries after a failure: reloads the settings that the list depends on. */
  onRetry: () => void;
  /** False: while the mall shows no reviews, SKUs show their sales only where that column is on. */
  tellsSales?: boolean;
  /** Style of the text at the end of the list. */
  noMoreStyle?: StyleProp<ViewStyle>;
  /** Draws a SKU row that offers more than buying. Has to be a stable function. */
  renderRow?: (row: Row, item: ItemProps) => ReactNode;
}

/** The list of goods that match the question. */
export const GoodsListView = Relax<ListingStore, GoodsListViewProps>()(
  [
    'listView',
    'displayField',
    'isShow',
    'isCustomer',
    'isFirstLoading',
    'loadingStatus',
    'isSkeletonShow',
    'isSkeletonShowLoading',
    'share',
  ],
  ({
    choose,
    question,
    tellsSales = true,
    relaxProps: { listView, displayField, isShow, share, ...props },
    ...own
  }) => {
    const asked = useAsked(question);
    const sellsOn = isDistributor();
    const item: ItemProps = useMemo(
      () => ({
        form: listView ? 'row' : 'card',
        displayField,
        isShow,
        tellsSales,
        isDistributor: sellsOn,
        onPress: openGoods,
        onAdd: ({ goodsInfoId }) => void choose(goodsInfoId),
        onShare: share,
      }),
      [listView, displayField, isShow, tellsSales, sellsOn, choose, share],
    );
    if (!asked) return null;
    return (
      <Answer
        key={asked.turn}
        {...asked}
        {...props}
        {...own}
        item={item}
        isLoadingMore={props.loadingStatus && !props.isFirstLoading}
      />
    );
  },
);

/** Numbers the questions. If only the visitor's cart changes, the number stays, and so does the scroll position. */
function useAsked(question: Question | undefined) {
  const [last, setLast] = useState(question && { ...question, turn: 0 });
  const about = (one: Question | undefined) => one && [one.list, one.url, { ...one.params, esGoodsInfoDTOList: null }];
  if (deepEqual(about(last), about(question))) return last;
  const next = question && { ...question, turn: (last?.turn ?? 0) + 1 };
  setLast(next);
  return next;
}

interface AnswerProps
  extends Question,
    Pick<GoodsListViewProps, 'needsOptions' | 'onOptions' | 'onRetry' | 'noMoreStyle' | 'renderRow'>,
    Pick<ListingStore, 'isSkeletonShow' | 'isSkeletonShowLoading'> {
  isCustomer: boolean;
  item: ItemProps;
  isLoadingMore: boolean;
}

/** Each question gets a list of its own, so that it shows no rows of an earlier one and starts at the top. */
function Answer({ list, url, params, pageSize, isCustomer, item, needsOptions, onOptions, ...props }: AnswerProps) {
  const { isSkeletonShow, isSkeletonShowLoading, isLoadingMore } = props;
  useLayoutEffect(() => {
    isSkeletonShow(true);
    isSkeletonShowLoading(true);
  }, [isSkeletonShow, isSkeletonShowLoading]);
  const isGrid = item.form === 'card';
  const ofMall = `/goods/${isCustomer ? '' : 'unLogin/'}${list}` as const;
  return (
    <TyListView
      // All these requests return rows of the same two forms.
      url={(url ?? ofMall) as typeof ofMall}
      params={params}
      pageSize={pageSize}
      isOrder={!needsOptions}
      keyProps="goodsInfoId"
      reusesRows
      renewsOnReturn={false}
      extraData={item}
      renderRow={props.renderRow ?? (list === 'skuList' ? renderSku : renderSpu)}
      renderHeader={Top}
      renderFooter={() => isLoadingMore && <More />}
      renderEmpty={NoGoods}
      noMoreStyle={props.noMoreStyle}
      numColumns={isGrid ? 2 : 1}
      columnWrapperStyle={styles.line}
      style={{ backgroundColor: isGrid ? look.ground : look.card }}
      onDataReached={onOptions}
      mainInit={props.onRetry}
      loadingStatus={isSkeletonShow}
      loadingSk={isSkeletonShowLoading}
    />
  );
}

const renderSku = (row: Row, item: ItemProps) => <GoodsListItem {...item} goodsItem={row} />;
const renderSpu = (row: Row, item: ItemProps) => <GoodsListSpuItem {...item} goods={row} />;

const Top = () => <View style={{ height: 6 }} />;
const NoGoods = () => <TYEmpty desc="没有搜到任何商品" />;
const More = () => (
  <View style={styles.more}>
    <Spinner size={20} />
  </View>
);

const styles = StyleSheet.create({
  line: { justifyContent: 'space-between', paddingHorizontal: look.edge, paddingVertical: 6 },
  more: { height: 37, alignItems: 'center', justifyContent: 'center' },
});
