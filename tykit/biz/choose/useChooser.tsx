import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useCallback, useContext, useEffect, useRef, useState } from 'react';
import { SaleType } from '~/api/records/goods';
import type { ApiResponse } from '~/core/request/answer';
import { openGoods } from '../goods/open';
import { isSoldApart } from '../price/marketing';
import { recommendSpuLoader } from '../recommend/recommendSpuLoader';
import { buyListed, buyListedSku } from './buyListed';
import type { CountedSku } from './retail/model';
import { HomeRetailChoose, TYRetailChoose2 } from './retail/RetailChoose';
import type { SpuContext } from './spu/spuContext';
import { HomeWholesaleChoose, TYWholesaleChoose2 } from './wholesale/WholesaleChoose';

/** The `openType` of a chooser in a list: it only adds to the cart. */
const IN_LIST = '3';
/** The `source` of a chooser that only hands back the choice. */
const TAKES_SKU = '1';

interface Chooser {
  /**
   * Opens the chooser for a SKU, or the goods' page if they are only sold there. Tells the buyer if the SKU is not
   * available. The function is stable.
   */
  choose: (skuId: string) => Promise<void>;
  /** The sheet in which specs and a count are chosen. It lies over the screen. */
  chooser: ReactNode;
  /** The chooser's goods are loading, or an immediate purchase is being prepared. */
  isOpening: boolean;
}

interface Options {
  /** Called before goods go into the cart. */
  onAdd?: (eventType: number, spu: SpuContext) => void;
  /** Visitors have a cart of their own, instead of being asked to log in. */
  isForVisitors?: boolean;
  /** For the goods list: it has only goods of open stores, and shows the picture of goods added to the cart. */
  isGoodsList?: boolean;
  /** Goods can also be bought at once. */
  isPay?: boolean;
  /** Puts the chosen SKU of retail goods into the cart. The chooser stays open when that fails. */
  onConfirm?: (sku: CountedSku) => Promise<boolean>;
  /** Tells the buyer why the goods failed to load. By default he sees the server's message. */
  onFailure?: (failure: ApiResponse) => void;
  /** Called when the chooser opens and when it closes. */
  onVisible?: (isVisible: boolean) => void;
}

/** Lets the buyer put goods of a list into the cart. */
export function useChooser(options: Options = {}): Chooser {
  const [spu, setSpu] = useState<SpuContext>();
  const [isVisible, setVisible] = useState(false);
  const [isOpening, setOpening] = useState(false);
  const latest = useRef({ isVisible, ...options });
  latest.current = { isVisible, ...options };
  /** The SKU that was requested last; empty when the buyer has gone on. Answers for any other SKU are dropped. */
  const wanted = useRef('');

  /** Absent when the SKU is not available, or no longer wanted. */
  const load = useCallback(async (skuId: string): Promise<SpuContext | undefined> => {
    wanted.current = skuId;
    const { isGoodsList, onFailure } = latest.current;
    const chosen = await recommendSpuLoader.querySpuAndOpenSpec(skuId, isGoodsList, onFailure);
    if (!chosen || wanted.current !== skuId) return undefined;
    setSpu(chosen);
    return chosen;
  }, []);
  const turn = useCallback((isOn: boolean): void => {
    if (!isOn) wanted.current = '';
    setOpening(false);
    setVisible(isOn);
    if (isOn !== latest.current.isVisible) latest.current.onVisible?.(isOn);
  }, []);
  const choose = useCallback(
    async (skuId: string): Promise<void> => {
      wanted.current = skuId;
      setOpening(true);
      const isSold = latest.current.isGoodsList || (await recommendSpuLoader.findStoreInfoBySkuId(skuId));
      if (wanted.current !== skuId) return;
      const { goodsInfo } = (isSold && (await load(skuId))) || {};
      if (wanted.current !== skuId) return;
      const isApart = isSoldApart(goodsInfo?.marketingPluginLabels);
      turn(Boolean(goodsInfo) && !isApart);
      if (goodsInfo && isApart) openGoods(goodsInfo);
    },
    [load, turn],
  );

  // When the buyer opens another screen, the chooser must not lie over it.
  const navigation = useContext(NavigationContext);
  useEffect(() => navigation?.addListener('blur', () => turn(false)), [navigation, turn]);

  if (!spu) return { choose, chooser: null, isOpening };
  const { isForVisitors, isGoodsList, isPay, onAdd, onConfirm } = options;
  const confirm = async (sku: CountedSku) => {
    if (await onConfirm?.(sku)) turn(false);
  };
  /** The chooser has closed by then, so `isOpening` shows that the purchase is being prepared. */
  const wait = async (order: unknown) => {
    setOpening(true);
    await order;
    setOpening(false);
  };
  const [Retail, Wholesale] = isForVisitors
    ? [HomeRetailChoose, HomeWholesaleChoose]
    : [TYRetailChoose2, TYWholesaleChoose2];
  const shared = {
    openType: IN_LIST,
    isList: isGoodsList,
    isPay,
    visible: isVisible,
    data: spu,
    changeSpecVisible: turn,
    _clickGoods: (eventType: number) => onAdd?.(eventType, spu),
  };
  const chooser =
    spu.goods?.saleType === SaleType.WHOLESALE ? (
      isVisible && (
        <Wholesale
          {...shared}
          _didConfirm={(sku, _, skuLines) => wait(buyListed({ sku: { num: 0, ...sku }, skuLines }))}
        />
      )
    ) : (
      <Retail
        {...shared}
        {...(onConfirm && { source: TAKES_SKU, onConfirm: confirm })}
        _didConfirm={(...bought) => wait(buyListedSku(...bought))}
        skuId={spu.skuId}
        fetchWithChangeSpec={load}
      />
    );
  return { choose, chooser, isOpening };
}
