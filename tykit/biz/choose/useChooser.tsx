import { type ReactNode, useCallback, useRef, useState } from 'react';
import type { FlashSaleGoodsVO } from '../../../api/records/promotions';
import { isExistSomeMarketing, MarketingTypeEnum } from '../price/marketing';
import { recommendSpuLoader } from '../recommend/recommendSpuLoader';
import { HomeRetailChoose, TYRetailChoose2 } from './retail/RetailChoose';
import type { SpuContext } from './spu/spuContext';
import { HomeWholesaleChoose, TYWholesaleChoose2 } from './wholesale/WholesaleChoose';

const WHOLESALE = 0;
/** The chooser's way of opening in a list: it only adds to the cart. */
const IN_LIST = '3';

interface Chooser {
  /** Opens the chooser for a SKU. A buyer who can't have it is told so. */
  choose: (skuId: string) => Promise<void>;
  /** Where specs and a count are chosen; it lies over the screen. */
  chooser: ReactNode;
}

interface Options {
  /** Told before goods go into the cart. */
  onAdd?: (eventType: number, spu: SpuContext) => void;
  /** Visitors have a cart of their own, instead of being asked to log in. */
  isForVisitors?: boolean;
}

/** The SKU's running flash sale. */
async function flashSaleOf({ goods, goodsInfo }: SpuContext): Promise<FlashSaleGoodsVO | undefined> {
  if (!goods || !isExistSomeMarketing(goodsInfo?.marketingPluginLabels, [MarketingTypeEnum.FlashSale]))
    return undefined;
  const sale = await recommendSpuLoader
    .handleFlashFlag(true, goods.goodsId, goodsInfo?.goodsInfoId)
    .catch(() => undefined);
  return sale?.goodsInfoId ? sale : undefined;
}

/** Lets the buyer put goods of a list into the cart. */
export function useChooser({ onAdd, isForVisitors }: Options = {}): Chooser {
  const [spu, setSpu] = useState<SpuContext>();
  const [visible, setVisible] = useState(false);
  /** The SKU asked for last. An answer for an earlier one comes too late. */
  const wanted = useRef('');

  const load = useCallback(async (skuId: string): Promise<boolean> => {
    const chosen = await recommendSpuLoader.querySpuAndOpenSpec(skuId);
    const flashsaleGoods = chosen && (await flashSaleOf(chosen));
    const isWanted = Boolean(chosen) && wanted.current === skuId;
    if (isWanted) setSpu({ ...chosen, flashsaleGoods, flashsaleGoodsFlag: Boolean(flashsaleGoods) });
    return isWanted;
  }, []);
  const choose = useCallback(
    async (skuId: string): Promise<void> => {
      wanted.current = skuId;
      const isOpen = await recommendSpuLoader.findStoreInfoBySkuId(skuId);
      if (isOpen && (await load(skuId))) setVisible(true);
    },
    [load],
  );
  const change = (skuId: string): Promise<unknown> => {
    wanted.current = skuId;
    return load(skuId);
  };

  if (!spu) return { choose, chooser: null };
  const [Retail, Wholesale] = isForVisitors
    ? [HomeRetailChoose, HomeWholesaleChoose]
    : [TYRetailChoose2, TYWholesaleChoose2];
  const shared = {
    openType: IN_LIST,
    visible,
    data: spu,
    changeSpecVisible: setVisible,
    _clickGoods: (eventType: number) => onAdd?.(eventType, spu),
  };
  const chooser =
    spu.goods?.saleType === WHOLESALE ? (
      visible && <Wholesale {...shared} />
    ) : (
      <Retail {...shared} skuId={spu.skuId} fetchWithChangeSpec={change} />
    );
  return { choose, chooser };
}
