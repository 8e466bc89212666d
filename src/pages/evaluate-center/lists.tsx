import { TyListView } from '~/tykit/list/TyListView';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { EvaluateItem } from './EvaluateItem';
import type { Kind } from './index';

const common = {
  keyProps: 'orderNo',
  loadingStyle: { flex: 1 },
};
const empty = (desc: string) => () => <TYEmpty emptyImg="speech" desc={desc} marginTop={260} />;

const GoodsToReview = () => (
  <TyListView
    {...common}
    url="/goodsTobeEvaluate/pageGoodsTobeEvaluate"
    dataPropsName="context.goodsTobeEvaluateVOPage.content"
    renderEmpty={empty('没有待评价的商品')}
    renderRow={({ goodsInfoId, goodsInfoName, goodsImg, goodsSpecDetail, storeId, orderNo, buyTime }) => (
      <EvaluateItem
        kind={0}
        picture={goodsImg}
        name={goodsInfoName}
        note={goodsSpecDetail}
        buyTime={buyTime}
        goodInfo={{ skuId: goodsInfoId, storeId, tid: orderNo }}
      />
    )}
  />
);

const StoresToRate = () => (
  <TyListView
    {...common}
    url="/storeTobeEvaluate/pageStoreTobeEvaluate"
    dataPropsName="context.storeTobeEvaluateVOPage.content"
    renderEmpty={empty('没有待评价的店铺')}
    renderRow={({ storeId, storeName, storeLogo, goodsNum, orderNo, buyTime }) => (
      <EvaluateItem
        kind={1}
        picture={storeLogo}
        name={storeName}
        note={`共${goodsNum ?? 0}件商品`}
        buyTime={buyTime}
        goodInfo={{ storeId, tid: orderNo }}
      />
    )}
  />
);

const Written = () => (
  <TyListView
    {...common}
    url="/goodsEvaluate/page"
    dataPropsName="context.goodsEvaluateVOPage.content"
    renderEmpty={empty('您还没有写过评价')}
    renderRow={({ goodsInfoId, goodsInfoName, goodsImg, specDetails, storeId, orderNo, buyTime }) => (
      <EvaluateItem
        kind={2}
        picture={goodsImg}
        name={goodsInfoName}
        note={specDetails}
        buyTime={buyTime}
        goodInfo={{ skuId: goodsInfoId, storeId, tid: orderNo }}
      />
    )}
  />
);

/** The list of each tab. */
export const lists = { 0: GoodsToReview, 1: StoresToRate, 2: Written } satisfies Record<Kind, unknown>;
