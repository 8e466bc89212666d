import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PointsCouponVO, PointsGoodsVO } from '~/api/records/membership';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { load } from '../actions';
import { pointsMallMain } from '../constant';
import { PointsCouponExchangeLayer } from './PointsCouponExchangeLayer';
import { PointsCouponItem } from './PointsCouponItem';
import { PointsGoodsItem } from './PointsGoodsItem';
import { PointsMallCateBar } from './PointsMallCateBar';
import { PointsMallHead } from './PointsMallHead';

const SORTS = { 'points asc': 0, 'points desc': 1, 'price asc': 2, 'price desc': 3 };

/** Larger than any list, so that all rows come in one page. */
const ALL = 10_000;

const isCoupon = (row: object): row is PointsCouponVO => 'pointsCouponId' in row;

/** Goods or coupons for points, below the head. The bar sticks to the top. */
export function PointsMallList() {
  const { pointsCouponListFlag, canExchange, sortType, cateId } = pointsMallMain.use();
  const [isStuck, setStuck] = useState(false);
  const headHeight = useRef(Number.POSITIVE_INFINITY);
  const list = useListLoads();

  const sortFlag = sortType ? SORTS[`${sortType.type} ${sortType.sort}`] : null;
  const params = { ...(!canExchange && { sortFlag }), ...(!pointsCouponListFlag && { cateId }) };
  const goodsUrl = canExchange ? '/pointsMall/pageCanExchange' : '/pointsMall/page';
  const couponsUrl = canExchange ? '/pointsMall/pageCanExchangeCoupon' : '/pointsMall/pageCoupon';
  const renderRow = useCallback(
    (row: PointsGoodsVO | PointsCouponVO) =>
      isCoupon(row) ? <PointsCouponItem pointCoupon={row} /> : <PointsGoodsItem pointGoods={row} />,
    [],
  );
  return (
    <View style={{ flex: 1 }}>
      <TyListView<'/pointsMall/page' | '/pointsMall/pageCoupon', '', object, PointsGoodsVO | PointsCouponVO>
        url={(pointsCouponListFlag ? couponsUrl : goodsUrl) as '/pointsMall/page'}
        params={params}
        pageSize={ALL}
        keyProps={pointsCouponListFlag ? 'pointsCouponId' : 'pointsGoodsId'}
        isWishRefresh
        mainInit={() => void load()}
        toRefresh={list.toRefresh}
        renderHeader={() => (
          <>
            <View
              onLayout={({ nativeEvent }) => {
                headHeight.current = nativeEvent.layout.height;
              }}
            >
              <PointsMallHead />
            </View>
            <PointsMallCateBar />
          </>
        )}
        renderLoading={() => <GoodsListSkeleton />}
        renderEmpty={() => (
          <TYEmpty desc={pointsCouponListFlag ? '没有符合您要求的优惠券~' : '没有符合您要求的商品~'} marginTop={480} />
        )}
        renderRow={renderRow}
        onScroll={({ nativeEvent }) => setStuck(nativeEvent.contentOffset.y > headHeight.current)}
      />
      {isStuck && (
        <View style={styles.stuck}>
          <PointsMallCateBar />
        </View>
      )}
      <PointsCouponExchangeLayer renew={list.renew} />
    </View>
  );
}

const styles = StyleSheet.create({ stuck: { position: 'absolute', top: 0, left: 0, right: 0 } });
