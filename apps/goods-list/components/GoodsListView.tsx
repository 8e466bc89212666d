import { useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ListedSku, ListedSpu } from '../../../api/records/discovery';
import { noop, Relax } from '../../../core/state/store';
import { deepEqual } from '../../../core/util/equal';
import { isDistributor } from '../../../tykit/biz/account/loggedIn';
import type { useChooser } from '../../../tykit/biz/choose/useChooser';
import { openGoods } from '../../../tykit/biz/goods/open';
import { TyListView } from '../../../tykit/list/TyListView';
import { look } from '../../../tykit/look';
import { Spinner } from '../../../tykit/page/Loading';
import { TYEmpty } from '../../../tykit/page/TYEmpty';
import type { Question } from '../question';
import { type GoodsListStore, questionQL } from '../store';
import { GoodsListItem, GoodsListSpuItem, type ItemProps } from './GoodsListItem';

/** The goods that were found. */
export const GoodsListView = Relax<GoodsListStore, Pick<ReturnType<typeof useChooser>, 'choose'>>()(
  {
    listView: 'listView',
    displayField: 'displayField',
    isShow: 'isShow',
    isCustomer: 'isCustomer',
    isEnterpriseCustomer: 'isEnterpriseCustomer',
    isFirstLoading: 'isFirstLoading',
    loadingStatus: 'loadingStatus',
    drawFilter: 'drawFilter',
    question: questionQL,
    handleDataReached: noop,
    isSkeletonShow: noop,
    isSkeletonShowLoading: noop,
    share: noop,
  },
  ({ choose, relaxProps: { question, listView, displayField, isShow, isEnterpriseCustomer, share, ...props } }) => {
    const asked = useAsked(question);
    const sellsOn = isDistributor();
    const item: ItemProps = useMemo(
      () => ({
        form: listView ? 'row' : 'card',
        displayField,
        isShow,
        customer: { isEnterpriseCustomer },
        isDistributor: sellsOn,
        onPress: openGoods,
        onAdd: ({ goodsInfoId }) => void choose(goodsInfoId),
        onShare: share,
      }),
      [listView, displayField, isShow, isEnterpriseCustomer, sellsOn, choose, share],
    );
    if (!asked) return null;
    return (
      <Answer
        key={asked.turn}
        {...asked}
        {...props}
        item={item}
        isLoadingMore={props.loadingStatus && !props.isFirstLoading}
      />
    );
  },
);

/** Counts the questions. A visitor's cart alone makes no new one: the list keeps its place when goods are added. */
function useAsked(question: Question | undefined) {
  const [asked, setAsked] = useState(question && { ...question, turn: 0 });
  const about = (one: Question | undefined) => one && [one.list, { ...one.params, esGoodsInfoDTOList: null }];
  if (deepEqual(about(asked), about(question))) return asked;
  const next = question && { ...question, turn: (asked?.turn ?? 0) + 1 };
  setAsked(next);
  return next;
}

interface AnswerProps
  extends Question,
    Pick<GoodsListStore, 'handleDataReached' | 'isSkeletonShow' | 'isSkeletonShowLoading'> {
  isCustomer: boolean;
  item: ItemProps;
  isLoadingMore: boolean;
  /** It is not yet known by what the goods can be narrowed. */
  drawFilter: boolean;
}

type Row = ListedSku & ListedSpu;

/** Each question gets a list of its own: nothing of an earlier one is seen, and it begins at its top. */
function Answer({ list, params, isCustomer, item, isLoadingMore, handleDataReached, ...props }: AnswerProps) {
  const { isSkeletonShow, isSkeletonShowLoading } = props;
  useLayoutEffect(() => {
    isSkeletonShow(true);
    isSkeletonShowLoading(true);
  }, [isSkeletonShow, isSkeletonShowLoading]);
  const isGrid = item.form === 'card';
  return (
    <TyListView
      url={`/goods/${isCustomer ? '' : 'unLogin/'}${list}`}
      params={params}
      dataPropsName="context.goodsInfoPage.content"
      isOrder={!props.drawFilter}
      keyProps="goodsInfoId"
      extraData={item}
      renderRow={list === 'skuList' ? renderSku : renderSpu}
      renderHeader={Top}
      renderFooter={() => isLoadingMore && <More />}
      renderEmpty={NoGoods}
      numColumns={isGrid ? 2 : 1}
      columnWrapperStyle={styles.line}
      style={{ backgroundColor: isGrid ? look.ground : look.card }}
      onDataReached={handleDataReached}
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
