import { ask } from '../../api/ask';
import type { FudianActivityCustomerVO } from '../../api/records/checkout';
import type { Id } from '../../api/records/common';
import { succeeded } from '../../core/request/answer';
import type { RouteParams } from '../../core/routes';
import { Actor } from '../../core/state/store';
import { questionQL } from '../../tykit/biz/listing/filtered/question';
import { PromotionListingStore } from '../../tykit/biz/listing/promotion/store';

type State = {
  activityCustomerId?: Id;
  activityId?: Id;
  ruleId?: Id;
  /** The card; absent until it has come. */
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
    const { activityCustomerId = '', activityId: activity = '' } = this.state().toObject();
    const answer = await ask('POST /fudianactivitycustomer/fudian-card-goods', {
      body: { activity, activityCustomerId, keywords: '', pageNum: 0, pageSize: 0 },
    });
    if (succeeded(answer)) this.set({ fudianCardVO: answer.context.fudianCardVO });
  }
}
