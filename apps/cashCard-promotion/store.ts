import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { RouteParams } from '~/core/routes';
import { Actor } from '~/core/state/store';
import { loadCashCard } from '~/tykit/biz/cards/loadCashCard';
import { questionQL } from '~/tykit/biz/listing/filtered/question';
import { PromotionListingStore } from '~/tykit/biz/listing/promotion/store';

type State = {
  activityCustomerId?: Id;
  activityId?: Id;
  ruleId?: Id;
  /** Absent until the card has loaded. */
  fudianCardVO?: FudianActivityCustomerVO;
};

class CardActor extends Actor<State> {
  defaultState(): State {
    return { activityCustomerId: undefined, activityId: undefined, ruleId: undefined, fudianCardVO: undefined };
  }
}

export const cashCardGoodsQL = questionQL<State>(({ activityCustomerId, activityId, ruleId }) => ({
  params: { activityCustomerId, activityId, ruleId },
}));

export class CashCardPromotionStore extends PromotionListingStore<State> {
  override bindActor() {
    return [...super.bindActor(), new CardActor()];
  }

  init = async (params: Partial<RouteParams['CashCardListPromotion']>): Promise<void> => {
    const { activityCustomerId, activityId, ruleId, level } = params;
    this.set({ activityCustomerId, activityId, ruleId, fromThirdCate: level === 'level3' });
    void this.#loadCard();
    await this.enter();
  };
  async #loadCard(): Promise<void> {
    const fudianCardVO = await loadCashCard(this.state().toObject());
    if (fudianCardVO) this.set({ fudianCardVO });
  }
}
