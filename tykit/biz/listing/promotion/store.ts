import { Actor } from '~/core/state/store';
import { cartCounts } from '~/tykit/biz/cart/counts';
import { FilteredListingStore } from '../filtered/store';

/** The state of a list whose rows count goods into the cart. */
export type CountedState = {
  /** Pieces in the cart, by SKU. Absent until they are loaded. */
  counts?: Readonly<Record<string, number>>;
};

class CountedActor extends Actor<CountedState> {
  defaultState(): CountedState {
    return { counts: undefined };
  }
}

/** A list of goods that share a promotion: the buyer collects them in the list itself. */
export class PromotionListingStore<Own extends object = object> extends FilteredListingStore<CountedState & Own> {
  override bindActor(): Actor<object>[] {
    return [...super.bindActor(), new CountedActor()];
  }
  #count(counts: CountedState['counts']): void {
    this.set({ counts } as Partial<never>);
  }

  /** Loads the counts again, as the cart may have changed elsewhere. */
  loadCounts = async (): Promise<void> => {
    const counts = await cartCounts();
    if (counts) this.#count(counts);
  };
  protected count = (goodsInfoId: string, count: number): void => {
    const counts = this.state().get('counts');
    if (counts) this.#count({ ...counts, [goodsInfoId]: count });
  };
  /** Called when the cart holds so many pieces. */
  changeGoodsNum = (goodsInfoId: string, count: number): unknown => this.count(goodsInfoId, count);

  goSearch = (text: string): void => this.setCommon({ queryString: text.trim(), tabName: '' });
}
