export interface AddressEvents {
  /** The buyer's addresses have changed: their list loads again. */
  'address-list:refresh': undefined;
  /** The delivery address of goods details has been edited (`update`), or another one has been chosen (`refresh`). */
  'goods_addr: update': undefined;
  'goods_addr: refresh': undefined;
  /** Data that the flash-sale checkout keeps on the device has changed. */
  'flash:order:confirm': undefined;
  /** An order's invoice address, kept on the device, has changed. */
  'order:invoice:address': undefined;
  /** A place has been picked on the map for the address that is being edited. */
  'userAddressEditShopRouter: back': undefined;
  /** A city has been chosen for the map. */
  'citySelectRouter: back': undefined;
}
