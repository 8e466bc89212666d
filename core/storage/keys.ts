/**
 * Keys of values on the device that several screens share. Their texts never change, so that each version of the app
 * finds the data that an earlier one stored.
 */
export const cache = {
  // Login and account
  LOGIN_DATA: 'kelto-app@login',
  PENDING_AND_REFUSED: 'pending-or-refused-useInfo',
  REGISTER_INFO: 'register_info',
  FORGET_CODE: 'forgetpass-verticode',
  CUSTOMER_ID: 'forgetpass-customerId',
  OLD_VERIFY_CODE: 'modify-mobile-old-code',
  PAY_OLD_VERIFY_CODE: 'set-pay-pwd-old-code',
  IS_DISTRIBUTOR: 'is-distributor',
  MY_PERFORMANCE: 'my_performance',
  ALIYUN_TOKEN: 'aliyun_token',

  // Cart and purchase
  PURCHASE_CACHE: 'purchase-cache',
  SKU_MARKETING_CACHE: 'sku-marketing-cache',
  SHOP_CART_PREFERENTIAL_ID: 'kelto-app@shopCartPreferentialId',
  PURCHASE_NUM: 'kelto-app@purchase-num',
  PURCHASE_ADDRESS: 'purchase_address',
  GOODS_DETAIL_ADDRESS: 'goods_detail_address',
  INDEX_MODEL: 'index_model',
  LOCATE_INFO: 'locate_info',
  CURRENT_POSITION_INFO: 'current_position_info',
  VALUE_ADDED_SERVICES: 'value-added-service',
  CROSS_BORDER_ICON: 'cross_border_icon',

  // Checkout
  TRADE_CONFIRM_PROGRAM: 'kelto-app@trade_confirm_program',
  TRADE_CONFIRM_GOODINFOIDS: 'kelto-app@trade_confirm_goodsinfoids',
  ORDER_CONFIRM: 'kelto-app@order-confirm',
  ORDER_CONFIRM_CUSTOMER: 'kelto-app@order-confirm-customer',
  ORDER_CONFIRM_INVOICE: 'kelto-app@order-confirm-invoice',
  ORDER_CONFIRM_COUPON: 'kelto-app@order-confirm-coupon',
  ORDER_CONFIRM_PAYTYPE: 'kelto-app@order-confirm-paytype',
  ORDER_CONFIRM_DELIVERYSTOREID: 'kelto-app@order-confirm-deliveryStoreId',
  ORDER_INVOICE: 'kelto-app@order-invoice',
  ORDER_POINT: 'kelto-app@order-point',
  ORDER_IS_UPDATEADRESS: 'kelto-app@order-isUpdateAdress',
  PRE_CONFIRM_ADDRESS: 'preConfirmAddress',
  IS_SELECT_COUPONS: 'kelto-app@isSelectCoupons',
  CHECKOUT_COUPONS_PARAMS: 'kelto-app@checkout_coupons_params',
  CONFIRM_TRADE_PARAMS: 'confirm-trade-params',
  CONFIRM_SPLIT_INFO: 'confirm-split-info',
  CONFIRM_ROUTE_INFO: 'confirm-route-info',
  SELF_DELIVERY_PLACE: 'self_delivery_place',
  FLASH_SALE_INFO: 'flash_sale_info',
  IS_FROM_MODIFY_ADRESS: 'kelto-app@is_from_modify_adress',
  MODIFY_ADRESS_DELIVERYADDRESSID: 'kelto-app@modifyAddress_deliveryAddressId',
  UPDATE_INVOICE_INFO_ID: 'update_invoice_info_id',
  INVOICE_LIST_KEY: 'invoice_list_key',

  // Payment, returns and credit
  FILL_PAYMENT_INFO: 'fill-payment-info',
  LOGISTICS_INFO: 'logistics-info',
  RETURN_VOP_ADDRESS: 'return-vop-address',
  ONLINE_REPAY_TYPE: 'online_repayType',
  ONLINE_RELATED_ORDER: 'online_related_order',
  ONLINE_REPAY_NOTE: 'online_repay_note',
  /** Followed by "@" and the customer's id. */
  BEGUN_MEMBERSHIPS: 'begun-memberships',

  // App and screens
  INSTALLED: 'installed',
  LOADING_URL: 'loading_url',
  CACHE_COPYRIGHT: 'cache_copyright',
  BOSS_CONTACT_PHONE: 'boss_contact_phone',
  ONLINE_FLAG: 'online_flag',
  /** "0": the buyer has switched personal recommendations off. */
  RECOMMEND_SETTING: 'RECOMMEND_SETTING',
  AGREE_PRIVATECY_POLICY: 'kelto-app@agree_privatecy_policy',
  DO_NOT_NOTICE_AGAIN: 'kelto-app@do-not-notice-again',
  STORE_ID: 'store-id',
  CACHE_CITY: 'cache_city',
  CACHE_CURRENT_CITY: 'cache_current_city',
  CACHE_MAIN_CITY: 'cache_main_city',
  CACHE_CHOOSE_CITY: 'cache_choose_city',
  CASH_CARD_INFO: 'cache:cashCardInfo',
  PRIZE_DRAW_RULE: 'prize-draw-rule',
  PRIZE_DRAW_ADDRESS: 'prize-draw-address',

  // Unused now: they name data that earlier versions stored
  SITE_MAIN_BANNER: 'kelto-pc@site-main-banner',
  SITE_LOGO: 'kelto-pc@site-logo',
  SITE_LOGIN_BANNER: 'kelto-pc@site-login-banner',
  SITE_PC_LOGO: 'kelto-pc@site-pc-logo',
  TARGET_PAGES: 'TARGET_PAGES',
  PRE_SHOP_CART_MARKETING: 'preShopCartMarketing',
  CONFIRM_STORE_ID: 'confirmStoreId',
  isO2OAlllist: 'isO2OAlllist',
  isRecentShop: 'isRecentShop',
  tempShopCartTabs: 'tempShopCartTabs',
  IS_INDEX_ACTIVE: 'is_index_active',
  O2O_CART_MODAL: 'o2o_cart_modal',
  PRIZE_SUCCESS_RESULT: 'prize-success-result',
} as const;

/**
 * Keys that stay when a customer logs out or another one logs in: those of the mall and the phone, and the visitor's
 * cart. All other keys are deleted, also new ones that are on no list yet.
 */
const STAYS = new Set<string>([
  cache.INSTALLED,
  cache.AGREE_PRIVATECY_POLICY,
  cache.DO_NOT_NOTICE_AGAIN,
  cache.PURCHASE_CACHE,
  cache.SKU_MARKETING_CACHE,
  cache.INDEX_MODEL,
  cache.VALUE_ADDED_SERVICES,
  cache.CROSS_BORDER_ICON,
  cache.LOADING_URL,
  cache.CACHE_COPYRIGHT,
  cache.BOSS_CONTACT_PHONE,
  cache.ONLINE_FLAG,
  'kLastThemeColor',
  'kLastAssistColor',
  'bottomNavCache',
  'app:notice',
  'device-id',
  'duv@deviceToken',
  cache.RECOMMEND_SETTING,
]);

/**
 * Notes about orders and payments whose results are unknown. They hold ids and amounts only, and count for their own
 * customer: without them he could pay twice after logging out and in again.
 */
const OPEN_PAYMENT =
  /^(unanswered@[^@]+@(order|points order|points coupon|payment|repayment|withdrawal)|begun-memberships)@/;

/** Each pop-up that this device has shown has a key with the pop-up's id, which stays, too. */
export const outlivesCustomer = (key: string): boolean =>
  STAYS.has(key) || key.startsWith('adv-modal@') || OPEN_PAYMENT.test(key);
