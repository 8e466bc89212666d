import type { Id } from '~/api/records/common';
import type { AppointmentSaleVO, FlashSaleGoodsVO } from '~/api/records/promotions';
import type { SpuContext } from '../spu/spuContext';
import type { Offer } from './buttons';
import type { CountedSku, Relations } from './model';

/** A SKU, and the promotion chosen for it; or pieces of a flash sale. The owner tells the two apart. */
type Bought =
  | [sku: CountedSku, skuId: '', skuLines: '', unread: '', marketingId: Id | null]
  | [
      flashSaleId: Id | undefined,
      goodsInfoId: string | undefined,
      minNum: number | undefined,
      count: number,
      marketingId?: Id | null,
    ];

/** The owner holds the goods and shows or hides the chooser; the chooser hands back what is chosen. */
export interface RetailChooseProps
  extends Pick<
    Offer,
    'source' | 'openType' | 'isList' | 'isPay' | 'isDisabledBtn' | 'waitGetLength' | 'subscriptionFlag'
  > {
  visible?: boolean;
  changeSpecVisible?: (visible: boolean) => unknown;
  data?: SpuContext;
  /** Which SKU is which choice; as a rule part of `data`. */
  goodsInfoSpecDetailRelList?: Relations;
  skuId?: string;
  /**
   * Loads another SKU, or else the second, and ends when `data` holds it. Without it, only the SKUs in `data` can be
   * chosen.
   */
  fetchWithChangeSpec?: (skuId: string, fallbackSkuId?: string) => Promise<unknown>;
  /** Loads what the SKU's flash sale offers. */
  flashsaleGoodsBack?: (skuId: string) => unknown;
  flashsaleGoodsFlag?: boolean;
  flashsaleGoods?: FlashSaleGoodsVO;
  appointmentSaleVO?: AppointmentSaleVO | null;
  /** Loads the SKU's appointment sale. */
  queryPreBuyTime?: (skuId: string) => unknown;
  /** As a rule part of the goods in `data`. */
  goodsBuyTypes?: string;
  isVirtualGoods?: boolean;
  /** The owner is about to show another SKU: nothing is bought meanwhile. */
  switchFlag?: boolean;
  /** Buys at once. */
  _didConfirm?: (...bought: Bought) => unknown;
  /** Is told before goods are added to the cart. */
  _clickGoods?: (eventType: number) => unknown;
  businessModel?: string;
  /** Takes the SKU for a line of the cart, with the promotion that it is to take part in. */
  onConfirm?: (sku: CountedSku, marketingId: Id | null) => unknown;
  /** The line of the cart that the chooser replaces itself when there is no `onConfirm`. */
  goodsInfoId?: string;
  delSkuId?: (skuId: string) => unknown;
  /** "purchaseOrder": closing does not hand back the chosen SKU. */
  modalType?: string;
  dataCallBack?: (sku: CountedSku | undefined) => unknown;
  /** The goods are bought periodically. */
  isBuyCycle?: boolean;
  /** How the mall calls its price for enterprises. */
  iepInfo?: { iepPriceName?: string };
}
