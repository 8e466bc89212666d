export interface AddressEvents {
  /** The buyer's addresses have changed: their list loads again. */
  'address-list:refresh': undefined;
  /** The address that goods details reckon with has been written, or another one chosen. */
  'goods_addr: update': undefined;
  'goods_addr: refresh': undefined;
  /** What the flash-sale checkout keeps on the device has changed. */
  'flash:order:confirm': undefined;
  /** The same for the invoice of an order. */
  'order:invoice:address': undefined;
  /** A place has been picked on the map for the address that is being written. */
  'userAddressEditShopRouter: back': undefined;
  /** A city has been chosen for the map. */
  'citySelectRouter: back': undefined;
}
