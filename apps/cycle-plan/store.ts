import { ask } from '~/api/ask';
import type { CycleDelivery, CyclePlanResponse } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isRefused, soon, succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { formatBy } from '~/core/util/date';
import { deepEqual } from '~/core/util/equal';
import { pause } from '~/core/util/pause';
import { Runs } from '~/core/util/runs';
import { openCheckout } from '~/tykit/biz/checkout/carryOver';

/** Milliseconds to read the reason before the screen closes. */
const READING = 800;

interface Plan {
  firstDeliveryDate?: string | undefined;
  plans: readonly CycleDelivery[];
}

type CyclePlanState = Required<CyclePlanResponse> &
  Plan & {
    marketingId: Id | undefined;
    /** The earliest possible day of the first delivery. */
    initDeliveryDate: string | undefined;
    numberOfDeliveryPeriods: number;
    /** The number of pieces in each delivery. */
    cycleNum: number;
    isFirstDeliveryTimeModal: boolean;
    /** The choice in the open calendar, until it is confirmed. */
    draft: Plan;
  };

class CyclePlanActor extends Actor<CyclePlanState> {
  defaultState(): CyclePlanState {
    return {
      marketingId: undefined,
      storeVO: {},
      tradeBuyCycleVO: {},
      tradeItemVO: {},
      initDeliveryDate: undefined,
      firstDeliveryDate: undefined,
      plans: [],
      numberOfDeliveryPeriods: 1,
      cycleNum: 1,
      isFirstDeliveryTimeModal: false,
      draft: { plans: [] },
    };
  }
}

/** The plan of a purchase with repeated deliveries: how many there are, their size and their first day. */
export class CyclePlanStore extends Store<CyclePlanState> {
  /** Drops the answer to an earlier question for the deliveries. */
  readonly #plans = new Runs();
  /** Settles when the deliveries for the last tapped day have loaded. */
  #drafted: Promise<void> = Promise.resolve();

  override bindActor() {
    return [new CyclePlanActor()];
  }

  /** Loads the server's proposal. If it differs from the last one, the buyer's choices start anew. */
  init = async (skuId = '', marketingId?: Id): Promise<ApiResponse> => {
    const answer = await ask('GET /optimization/trade/cycle/deliveryPlan/:skuId', { skuId });
    if (!succeeded(answer)) return answer;
    const { tradeBuyCycleVO = {}, storeVO = {}, tradeItemVO = {} } = answer.context;
    const before = this.state().toObject();
    if (tradeItemVO.skuId === before.tradeItemVO.skuId && deepEqual(tradeBuyCycleVO, before.tradeBuyCycleVO)) {
      this.set({ storeVO, tradeItemVO });
      return answer;
    }
    this.#plans.end();
    const { plans = [], minCycleNum } = tradeBuyCycleVO;
    const firstDeliveryDate = plans[0]?.deliveryDate;
    this.set({
      tradeBuyCycleVO,
      storeVO,
      tradeItemVO,
      marketingId,
      plans,
      firstDeliveryDate,
      initDeliveryDate: firstDeliveryDate,
      numberOfDeliveryPeriods: Number(minCycleNum) || 1,
      cycleNum: 1,
    });
    return answer;
  };
  refused = async (answer: ApiResponse): Promise<void> => {
    tipFailure(answer);
    await pause(READING);
    msg.emit('router: back');
  };

  #planRequest(deliveryDate: string) {
    const { tradeItemVO, numberOfDeliveryPeriods } = this.state().toObject();
    return { skuId: tradeItemVO.skuId ?? '', deliveryCycleNum: numberOfDeliveryPeriods, deliveryDate };
  }
  /** The deliveries that follow from the first one. Undefined after a refusal, or if a newer request has begun. */
  async #plan(firstDeliveryDate: string | undefined): Promise<Plan | undefined> {
    const isLate = this.#plans.begin();
    if (!firstDeliveryDate) return { firstDeliveryDate, plans: [] };
    const answer = await soon(ask('POST /buyCycle/create/plan', { body: this.#planRequest(firstDeliveryDate) }));
    if (isLate()) return undefined;
    // The order needs only the first day, so a missing answer stops nothing. A refusal means that this day is impossible.
    if (isRefused(answer)) {
      tipFailure(answer);
      return undefined;
    }
    return { firstDeliveryDate, plans: answer.context?.plans ?? [{ deliveryDate: firstDeliveryDate }] };
  }

  changePeriods = (numberOfDeliveryPeriods: number): void => this.set({ numberOfDeliveryPeriods });
  changeCount = (cycleNum: number): void => this.set({ cycleNum });
  /** Loads the delivery days again, once the buyer has stopped changing the number of deliveries. */
  planAgain = async (): Promise<void> => {
    const plan = await this.#plan(this.state().get('firstDeliveryDate'));
    if (plan) this.set(plan);
  };

  onToggleFirstDeliveryTimeModalClick = (isFirstDeliveryTimeModal: boolean): void => {
    const { firstDeliveryDate, plans } = this.state().toObject();
    this.#drafted = Promise.resolve();
    this.set({ isFirstDeliveryTimeModal, draft: { firstDeliveryDate, plans } });
  };
  onSelectedFirstDeliveryTimeClick = (date: string | undefined): Promise<void> => {
    this.#drafted = this.#plan(date).then((draft) => draft && this.set({ draft }));
    return this.#drafted;
  };
  onFirstDeliveryTimeModalResetClick = (): Promise<void> =>
    this.onSelectedFirstDeliveryTimeClick(this.state().get('initDeliveryDate'));
  onFirstDeliveryTimeModalOkClick = async (): Promise<void> => {
    const drafted = this.#drafted;
    await drafted;
    // The buyer may have closed the calendar or tapped another day in the meantime.
    if (drafted !== this.#drafted) return;
    this.set({ ...this.state().get('draft'), isFirstDeliveryTimeModal: false });
  };

  /** Explains why a tapped day is too late for the first delivery. */
  tellLatest = (): void => {
    const { deliveryEndDate } = this.state().get('tradeBuyCycleVO');
    if (deliveryEndDate) tip(`首期送达时间不能超出 ${formatBy(deliveryEndDate, 'YYYY年MM月DD日')}`);
  };

  onConfirmClick = async (): Promise<void> => {
    const { firstDeliveryDate, cycleNum, marketingId } = this.state().toObject();
    if (!firstDeliveryDate) return tip('请选择首期送达时间');
    const answer = await ask('POST /optimization/trade/cycle-buy', {
      body: { ...this.#planRequest(firstDeliveryDate), num: cycleNum, marketingId },
    });
    if (!succeeded(answer)) return tipFailure(answer);
    await openCheckout();
  };
}
