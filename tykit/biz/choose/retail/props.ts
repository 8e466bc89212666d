import type { Id } from '~/api/records/common';
import type { AppointmentSaleVO, FlashSaleGoodsVO } from '~/api/records/promotions';
import type { SpuContext } from '../spu/spuContext';
import type { Offer } from './buttons';
import type { CountedSku, Relations } from './model';

/** A SKU with its chosen promotion, or pieces of a flash sale. The parent tells the two apart by the first value. */
type Bought =
  | [sku: CountedSku, skuId: '', skuLines: '', unread: '', marketingId: Id | null]
  | [
      flashSaleId: Id | undefined,
      goodsInfoId: string | undefined,
      minNum: number | undefined,
      count: number,
      marketingId?: Id | null,
    ];

/** The parent holds the goods and shows or hides the chooser; the chooser hands back the choice. */
export interface RetailChooseProps
  extends Pick<
    Offer,
    'source' | 'openType' | 'isList' | 'isPay' | 'isDisabledBtn' | 'waitGetLength' | 'subscriptionFlag'
  > {
  visible?: boolean;
  changeSpecVisible?: (visible: boolean) => unknown;
  data?: SpuContext;
  /** The spec values of all SKUs; usually part of `data`. */
  goodsInfoSpecDetailRelList?: Relations;
  skuId?: string;
  /** Loads another SKU, or else the fallback, until `data` holds it. Without it, only SKUs in `data` can be chosen. */
  fetchWithChangeSpec?: (skuId: string, fallbackSkuId?: string) => Promise<unknown>;
  /** Loads the terms of the SKU's flash sale. */
  flashsaleGoodsBack?: (skuId: string) => unknown;
  flashsaleGoodsFlag?: boolean;
  flashsaleGoods?: FlashSaleGoodsVO;
  appointmentSaleVO?: AppointmentSaleVO | null;
  /** Loads the SKU's appointment sale. */
  queryPreBuyTime?: (skuId: string) => unknown;
  /** Usually part of the goods in `data`. */
  goodsBuyTypes?: string;
  isVirtualGoods?: boolean;
  /** The parent is about to show another SKU: the buttons are disabled in the meantime. */
  switchFlag?: boolean;
  /** Buys at once. */
  _didConfirm?: (...bought: Bought) => unknown;
  /** Called before goods are added to the cart. */
  _clickGoods?: (eventType: number) => unknown;
  businessModel?: string;
  /** Puts the SKU into a line of the cart, with the chosen promotion. */
  onConfirm?: (sku: CountedSku, marketingId: Id | null) => unknown;
  /** The line of the cart that the chooser itself replaces if there is no `onConfirm`. */
  goodsInfoId?: string;
  delSkuId?: (skuId: string) => unknown;
  /** "purchaseOrder": closing does not hand back the chosen SKU. */
  modalType?: string;
  dataCallBack?: (sku: CountedSku | undefined) => unknown;
  /** The goods are bought periodically. */
  isBuyCycle?: boolean;
  /** Holds the mall's own name for its enterprise price. */
  iepInfo?: { iepPriceName?: string };
}
