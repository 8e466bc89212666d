import { useEffect, useMemo, useRef, useState } from 'react';
import type { Id } from '~/api/records/common';
import { deepEqual } from '~/core/util/equal';
import { isSameId } from '~/core/util/sameId';
import { getMarketingMulit, type MarketingPluginLabelVO } from '~/tykit/biz/price/marketing';
import { tellFailure } from '~/tykit/buttons/useClickGuard';
import { delayFunc } from '~/tykit/guards';
import { startFlashSale, withCount } from './count';
import {
  type CountedSku,
  calculateSpeInfo,
  changeSpecDetail,
  chooseAgain,
  createImmutableData,
  namedSku,
  type SpecChooseModel,
} from './model';
import { CHOSEN_PROMOTIONS } from './PromotionChoice';
import type { RetailChooseProps } from './props';
import type { Variant } from './variants';

/** After a tap the chooser waits so many milliseconds before it requests another SKU, as more taps may follow. */
const QUIET = 250;

interface Choice {
  model: SpecChooseModel;
  marketingId: Id | null;
  /**
   * The SKU that the buyer has chosen since the parent last passed one; empty while the choice is incomplete. If the
   * parent passes another SKU in the meantime, that is a late answer.
   */
  wanted?: string;
  /** How many pieces the buyer wants, whichever SKU he chooses. The number may still be incomplete while he types. */
  count?: number;
}

/** The running flash sale, if it is for the chosen SKU. */
function flashSaleOf(props: RetailChooseProps, { goodsInfo }: SpecChooseModel) {
  const { data, flashsaleGoodsFlag, flashsaleGoods } = props;
  const sale = flashsaleGoodsFlag ? (flashsaleGoods ?? {}) : data?.flashsaleGoodsFlag ? data.flashsaleGoods : undefined;
  const isOther = sale?.goodsInfoId && goodsInfo && !isSameId(sale.goodsInfoId, goodsInfo.goodsInfoId);
  return isOther ? undefined : sale;
}

const promotionsOf = (sku?: CountedSku) => getMarketingMulit(sku?.marketingPluginLabels, CHOSEN_PROMOTIONS);

/** The buyer's choice among the parent's goods. It starts anew when the data of these goods changes. */
export function useChoice(props: RetailChooseProps, { isPrepared, hasPromotions }: Variant) {
  const { data = {}, visible, fetchWithChangeSpec } = props;
  // Without a function that loads other SKUs, they are not offered.
  const relations = fetchWithChangeSpec && (props.goodsInfoSpecDetailRelList ?? data.goodsInfoSpecDetailRelList);
  const skuId = data.skuId ?? props.skuId ?? data.goodsInfo?.goodsInfoId;

  const begin = (choice: Choice): Choice => {
    const sale = flashSaleOf(props, choice.model);
    const model = isPrepared ? startFlashSale(choice.model, sale) : choice.model;
    return { ...choice, model: withCount(model, choice.count, sale) };
  };
  /** The promotion chosen before, if this SKU takes part in it; else the first one, if the chooser preselects any. */
  const promotionFor = ({ goodsInfo }: SpecChooseModel, before?: Choice): Id | null => {
    if (!hasPromotions) return null;
    const wanted = before ? before.marketingId : data.marketingId;
    const isWanted = ({ marketingId }: MarketingPluginLabelVO) => isSameId(marketingId, wanted);
    if (wanted && goodsInfo?.marketingPluginLabels?.some(isWanted)) return wanted;
    const isDeclined = before && wanted === null && promotionsOf(before.model.goodsInfo).length > 0;
    return (isPrepared && !isDeclined && promotionsOf(goodsInfo)[0]?.marketingId) || null;
  };
  const open = (before?: Choice): Choice => {
    const count = visible && before ? before.count : data.buyCount;
    const opened = calculateSpeInfo(createImmutableData({ ...data, skuId }), relations);
    // If the parent loads each SKU, `data` is already that of the chosen one.
    const model = visible && !fetchWithChangeSpec ? chooseAgain(opened, before?.model) : opened;
    return begin({ model, count, marketingId: promotionFor(model, visible ? before : undefined) });
  };

  const goods = { data, relations, skuId };
  const sale = [props.flashsaleGoodsFlag, props.flashsaleGoods];
  const [last, setLast] = useState({ goods, sale });
  const [choice, setChoice] = useState(() => open());
  const hasNewGoods = !deepEqual(last.goods, goods);
  if (hasNewGoods || !deepEqual(last.sale, sale)) {
    setLast({ goods, sale });
    const isLate =
      choice.wanted !== undefined &&
      !isSameId(choice.wanted, skuId) &&
      last.goods.data.goods?.goodsId === data.goods?.goodsId;
    if (!isLate) setChoice(hasNewGoods ? open(choice) : begin(choice));
  }
  if (!visible && choice.wanted !== undefined) setChoice(open(choice));
  else if (!visible && choice.count !== data.buyCount) setChoice({ ...choice, count: data.buyCount });
  const { model, marketingId, wanted, count } = choice;
  const flashSale = flashSaleOf(props, model);

  const latest = useRef({ props, open });
  useEffect(() => {
    latest.current = { props, open };
  });
  const askOwner = useMemo(() => {
    const ask = async (target: string, fallback?: string) => {
      const owner = latest.current.props;
      await owner.fetchWithChangeSpec?.(target, fallback);
      await owner.flashsaleGoodsBack?.(target);
      if (!owner.fetchWithChangeSpec) await owner.queryPreBuyTime?.(target);
    };
    return delayFunc(async (target?: string, fallback?: string) => {
      if (!target) return;
      // If the SKU can't be loaded, the choice returns to the displayed one.
      const settle = () => setChoice((now) => (now.wanted === target ? latest.current.open(now) : now));
      await ask(target, fallback).catch(tellFailure).finally(settle);
    }, QUIET);
  }, []);

  /** Null removes the choice. */
  const chooseValue = (value: Id | null, specIndex: number): void => {
    const next = changeSpecDetail(model, value, specIndex, relations);
    const { target, fallback } = namedSku(next, value, relations);
    const isHere = !target || next.goodsInfos.some((sku) => isSameId(sku.goodsInfoId, target));
    setChoice({
      marketingId,
      count,
      model: isHere ? withCount(next, count, flashSaleOf(props, next)) : { ...next, goodsInfo: model.goodsInfo },
      wanted: fetchWithChangeSpec && (target ?? ''),
    });
    askOwner(target, fallback);
  };

  /** Keeps a number while it is being typed. It may not be a valid count yet; `settled` corrects it. */
  const typeCount = (num: number): void => setChoice({ ...choice, count: num });
  const changeCount = (num: number): void =>
    setChoice({ ...choice, count: num, model: withCount(model, num, flashSale) });
  const settled = () => withCount(model, count, flashSale);

  return {
    model,
    marketingId,
    flashSale,
    /** The parent is loading the chosen SKU; the model still has the previous one. */
    isAwaited: Boolean(wanted) && !isSameId(wanted, model.goodsInfo?.goodsInfoId),
    chooseValue,
    choosePromotion: (id: Id | null) => setChoice({ ...choice, marketingId: id }),
    typeCount,
    changeCount,
    settled,
  };
}

export type ChoiceHandle = ReturnType<typeof useChoice>;
