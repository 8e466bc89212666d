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

/** The chooser's way of opening in a list: it only adds to the cart. */
const IN_LIST = '3';
/** The chooser only hands back what was chosen. */
const TAKES_SKU = '1';

interface Chooser {
  /**
   * Opens the chooser for a SKU, or its page when only that one can sell it. A buyer who can't have it is told so. It stays
   * the same function.
   */
  choose: (skuId: string) => Promise<void>;
  /** Where specs and a count are chosen; it lies over the screen. */
  chooser: ReactNode;
  /** The chooser's goods are on their way, or the order of what was bought at once. */
  isOpening: boolean;
}

interface Options {
  /** Told before goods go into the cart. */
  onAdd?: (eventType: number, spu: SpuContext) => void;
  /** Visitors have a cart of their own, instead of being asked to log in. */
  isForVisitors?: boolean;
  /** The goods list has only goods of open stores, and shows the picture of what went into the cart. */
  isGoodsList?: boolean;
  /** Goods can also be bought at once. */
  isPay?: boolean;
  /** Puts the chosen SKU of retail goods into the cart. The chooser stays open when that fails. */
  onConfirm?: (sku: CountedSku) => Promise<boolean>;
  /** Says why the goods don't come; in the server's words, unless told otherwise. */
  onFailure?: (failure: ApiResponse) => void;
  /** Told when the chooser opens and when it closes. */
  onVisible?: (isVisible: boolean) => void;
}

/** Lets the buyer put goods of a list into the cart. */
export function useChooser(options: Options = {}): Chooser {
  const [spu, setSpu] = useState<SpuContext>();
  const [isVisible, setVisible] = useState(false);
  const [isOpening, setOpening] = useState(false);
  const latest = useRef({ isVisible, ...options });
  latest.current = { isVisible, ...options };
  /** The SKU asked for last; empty when the buyer has gone on. An answer for anything earlier comes too late. */
  const wanted = useRef('');

  /** Nothing when the SKU can't be had, or isn't wanted any more. */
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

  // Whoever goes on to another screen finds no chooser over it.
  const navigation = useContext(NavigationContext);
  useEffect(() => navigation?.addListener('blur', () => turn(false)), [navigation, turn]);

  if (!spu) return { choose, chooser: null, isOpening };
  const { isForVisitors, isGoodsList, isPay, onAdd, onConfirm } = options;
  const confirm = async (sku: CountedSku) => {
    if (await onConfirm?.(sku)) turn(false);
  };
  /** The chooser is gone by then: something else has to say that it goes on. */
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
