export interface KitEvents {
  /** The app's one date picker. A field that is not given keeps its last value. */
  'datePicker:show': { date?: Date; minDate?: Date; maxDate?: Date; confirm?: (date: Date) => void };
  /** A playing goods video stops. */
  'swiper:closeVideo': boolean;
  /** The layer that says that a store is closed. */
  'store-close:visible': boolean;
  'store-forbid:visible': boolean;
  /** The cart screen loads again. */
  'purchase:refresh': undefined;
}
