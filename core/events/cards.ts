export interface CardsEvents {
  /** Turns the list of gift cards to a group: 0 usable, 1 not any more, 2 to be activated. */
  changeCardTab: 0 | 1 | 2;
}
