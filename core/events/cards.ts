export interface CardsEvents {
  /** Selects a group in the list of gift cards: 0 usable, 1 no longer usable, 2 to be activated. */
  changeCardTab: 0 | 1 | 2;
}
