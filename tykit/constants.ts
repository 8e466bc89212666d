/** Fixed ids by which interface tests find controls (`testID`). */
export const AccessibilityLabel = {
  RETAIL_CHOOSE: {
    DETERMINE: 'goods-determine',
    ADDCART: 'goods-addCart',
    RUSHBUY: 'goods-rush-buy',
    STEPPER: 'goods-steeper',
  },
  TIPS: { MESSAGE: 'message-tip' },
  MAIN: { SEARCH: 'main-search' },
  SEARCH: {
    BACK: 'search-back',
    INPUT: 'search-input',
    SEARCH_BUTTON: 'search-button',
    TAB_GOODS: 'search-tab-goods',
    TAB_SUPPLIER: 'search-tab-supplier',
    HOT: 'search-hot',
    HISTORY: 'search-history',
    RESULT: 'search-result',
  },
  CATE: { SEARCH: 'all-list-search', FIRST: 'all-list-first', SECOND: 'all-list-second', THIRD: 'all-list-third' },
  GOODS_LIST: {
    SEARCH: 'goods-list-search',
    NAME: 'goods-list-name',
    JUMP: 'goods-list-jump',
    PRICE: 'goods-list-price',
    STEPPER: 'goods-list',
    ADDCART: 'goods-list-addCart',
    MARKETINGTAG: 'goods-list-tag',
  },
  SHOP_CART: {
    STORE_CHECKBOX: 'shop-cart-store-checkBox',
    GOODS_CHECKBOX: 'shop-cart-goods-checkBox',
    ALL_CHECKBOX: 'shop-cart-all-goods-checkBox',
    JUMP: 'shop-cart-goods-jump',
    STEPPER: 'shop-cart-goods',
    CONFIRM: 'shop-cart-confirm',
  },
  GOODS_DEATIL: { PAY: 'goods-detail-pay', ADDCART: 'goods-detail-addCart' },
  ORDER_CONFIRM: {
    DETERMINE: 'order-conform',
    TORAL_PRICE: 'order-confirm-totalPrice',
    COUPON_SWITCH: 'order-confirm-coupon-switch',
    COUPON_INPUT: 'order-confirm-coupon-input',
    COUPON_CHOOSE: 'order-confirm-coupon-choose',
    ORDER_ADDRESS: 'order-confirm-address',
    EMPTY_ADDRESS: 'order-confirm-empty-address',
    DELIVERY: 'order-confirm-delivery',
  },
  PAY_DELIVERY: { PAY_TYPE: 'pay-type', PAY_TYPE_DETERMINE: 'pay-type-confirm' },
  PAY: { PAY_TYPE: 'pay-type', BALANCE: 'pay-balance', ORDER_PRICE: 'checkstand-price' },
  PAY_SUCCESS: { ORDER_PRICE: 'order-success-price', VIEW_ORDER: 'view-order', BACK_MAIN: 'back-to-main' },
  USER_CENTER: { LOGIN_REGISTER: 'login-register', SETTING: 'setting' },
  SETTING: { LOGOUT: 'logout', BACK: 'setting-back' },
  LOGIN_REGISTER: {
    USERNAME: 'login-username',
    PASSWORD: 'login-password',
    MOBILE: 'login-mobile',
    VERIFICATIONCODE: 'login-verificationCode',
    SENDCODE: 'login-send-code',
    AGREE: 'login-agree',
    LOGIN: 'login',
    LOGIN_CHANGE: 'login-change',
    LOGIN_CLOSE: 'login-close',
  },
  UPDATE_MODAL: { UPDATE_NOW: 'update-now', NOT_REMIND: 'update-not-remind', COLSE: 'update-close' },
  PRIVACY_POLICY: { REFUSE: 'privacy-policy-refuse', READ_AGREE: 'privacy-policy-readAndAgree' },
  BACK_TO_MAIN_BUTTON: 'back-to-main-button',
} as const;

/** Texts of a return's states when goods are sent back. A state without a text shows nothing. */
const returnGoodsState = {
  INIT: '待审核',
  AUDIT: '待填写物流信息',
  DELIVERED: '待商家收货',
  RECEIVED: '待退款',
  COMPLETED: '已完成',
  REJECT_RECEIVE: '拒绝收货',
  REJECT_REFUND: '拒绝退款',
  VOID: '已作废',
  REFUND_FAILED: '待退款',
} as const;

/** Texts of the same states when only money is refunded. */
const returnMoneyState = {
  INIT: '待审核',
  AUDIT: '待退款',
  COMPLETED: '已完成',
  REJECT_REFUND: '拒绝退款',
  VOID: '已作废',
  REFUND_FAILED: '待退款',
} as const;

export type ReturnFlowState = keyof typeof returnGoodsState | 'REFUNDED';

/**
 * Payment channels. The app itself pays by `WX_APP`, `ALI_APP`, `LAKALA_ALI`, `UNION_CLOUD_APP`, `BALANCE` and
 * `CREDIT`.
 */
const payChannelType = {
  WX_SCAN: 'WX_SCAN',
  WX_H5: 'WX_H5',
  WX_OUT_H5: 'WX_OUT_H5',
  WX_MINI_PROGRAM: 'WX_MINI_PROGRAM',
  WX_APP: 'WX_APP',
  WX_VIDEO: 'WX_VIDEO',
  ALI_APP: 'ALI_APP',
  ALI_H5: 'ALI_H5',
  UNION_CLOUD: 'UNION_CLOUD',
  UNION_CLOUD_APP: 'UNION_CLOUD_APP',
  UNION_B2B: 'UNION_B2B',
  BALANCE: 'BALANCE',
  CREDIT: 'CREDIT',
  LAKALA_WX: 'LAKALA_WX',
  LAKALA_ALI: 'LAKALA_ALI',
  LAKALA_UNION: 'LAKALA_UNION',
} as const;

export const Const = {
  DATE_FORMAT: 'YYYY-MM-DD',
  MINUTE_FORMAT: 'YYYY-MM-DD HH:mm',
  SECONDS_FORMAT: 'YYYY-MM-DD HH:mm:ss',
  /** The most kinds of goods that a cart can hold. */
  PURCHASE_MAX_SIZE: 50,
  /** The most that can be withdrawn in one day, in yuan. */
  MAX_DRAW_CASH: 10_000,
  /** The smallest withdrawal, in yuan. */
  MIN_DRAW_CASH: 1,
  /** The points that are worth one yuan. */
  pointRatio: 100,
  /** The released version of a mini program. */
  miniProgramType: 0,
  returnGoodsState,
  returnMoneyState,
  flowState: {
    INIT: '待审核',
    REMEDY: '修改订单',
    REFUND: '退款',
    AUDIT: '待发货',
    DELIVERED_PART: '待发货',
    DELIVERED: '待收货',
    CONFIRMED: '已收货',
    COMPLETED: '已完成',
    VOID: '已作废',
    REFUND_FAILED: '待退款',
  },
  /** Badges of full reduction, full discount and full gift. */
  marketingType: { 0: '减', 1: '折', 2: '赠' },
  customerLabel: { IEPCustomer: 'enterprise-customer' },
  /** The goods detail's `type`. */
  GOODS_DETAIL_TYPE: { FLASHGOODS: 0, SHOP: 1 },
  /** A floating button back to the home screen, over every screen. */
  showBackMain: false,
  payChannelType,
} as const;
