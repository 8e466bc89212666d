/** The parameters that open the goods detail. */
export interface DetailQuestion {
  skuId?: string;
  pointsGoodsId?: string | null;
  initFirst?: boolean;
}

export interface KitEvents {
  /** The app's one date picker. A field that is not given keeps its last value. */
  'datePicker:show': { date?: Date; minDate?: Date; maxDate?: Date; confirm?: (date: Date) => void };
  /** Stops a playing goods video. */
  'swiper:closeVideo': boolean;
  /** Shows or hides the notice that a store is closed. */
  'store-close:visible': boolean;
  /** Shows or hides the notice that a distributor's shop has been disabled, with the reason. */
  'store-forbid:visible': { visible: boolean; reason?: string };
  /** The goods on show have changed at the server: their detail loads again. */
  'goodsDetails:backReload': DetailQuestion;
  /** The recommendation that led to the goods on show has changed. */
  'goodsDetails:refresh': { goodsId?: string; type?: string | number; recommendType?: number };
  /** The cart screen loads again. */
  'purchase:refresh': undefined;
  /** Speak instead of typing: opens (or closes) the voice input. */
  'voice-input:visible': boolean;
  /** The spoken text, for the search screen. */
  speechSearch: string;
}
