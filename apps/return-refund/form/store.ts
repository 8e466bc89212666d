import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { RefundCause } from '~/api/records/returns';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isAnswered, succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { pause } from '~/core/util/pause';
import { fullAddress } from '~/tykit/biz/address/text';
import type { Option } from '~/tykit/check/RadioBox';
import { Confirm } from '~/tykit/modal/alerts';
import { type Application, fromOrder, fromSnapshot, isSplit, jdReasons, waysFor } from './application';
import { type Filled, isComplete, requestOf } from './request';

type State = Filled & {
  /** Absent until it has come. */
  application?: Application;
  /** Why there is none; empty when nobody answered. */
  failure?: string;
  returnWayList: readonly Option<string>[];
  /** The choice that is open. */
  choosing?: 'state' | 'reason' | 'way';
  /** Pictures on their way. */
  uploads: number;
};

class FormActor extends Actor<State> {
  defaultState(): State {
    return {
      application: undefined,
      failure: undefined,
      returnReasonList: [],
      returnWayList: [],
      selectedReturnState: '0',
      selectedReturnReason: '',
      selectedReturnWay: '1',
      choosing: undefined,
      description: '',
      images: [],
      uploads: 0,
      returnAddress: undefined,
    };
  }
}

export const returnStateList: readonly Option<string>[] = [
  { id: '0', name: '我未收到货' },
  { id: '1', name: '我已收到货' },
];

const usable = ({ refundCauseVOList = [] }: { refundCauseVOList?: Partial<RefundCause>[] }): RefundCause[] =>
  refundCauseVOList.flatMap(({ id, cause, sort }) => (id && cause ? { id: String(id), cause, sort } : []));

/** How long the buyer reads that it has worked. */
const MOMENT = 600;

/** The form of an application: why, how, with what to show for it. */
export class ReturnFormStore extends Store<State> {
  #isSent = false;
  #isLeft = false;

  override bindActor() {
    return [new FormActor()];
  }

  /** The application that the first step, or an order of periodic deliveries, has handed to the mall. */
  initApplyPage = async (): Promise<void> => {
    await storage.remove(cache.RETURN_VOP_ADDRESS);
    const [reasons, ways, snapshot] = await Promise.all([
      ask('GET /refund/cause-list'),
      ask('GET /return/ways'),
      ask('GET /return/findTransfer'),
    ]);
    const failed = [reasons, ways, snapshot].find((answer) => !succeeded(answer));
    if (!succeeded(reasons) || !succeeded(ways) || !succeeded(snapshot)) return this.#fail(failed);
    const application = fromSnapshot(snapshot.context);
    if (!application.tid) return this.set({ failure: '没有待提交的售后申请' });
    const { ways: returnWayList, first } = waysFor(application, ways.context);
    this.set({
      application,
      failure: undefined,
      returnReasonList: application.isJd ? jdReasons : usable(reasons.context),
      returnWayList,
      selectedReturnWay: first,
    });
  };

  /** All that is left of an order: only the money goes back. */
  init = async (tid: string): Promise<void> => {
    const [reasons, order, returns] = await Promise.all([
      ask('GET /refund/cause-list'),
      ask('GET /return/trade/:tid', { tid }),
      ask('GET /return/findByTid/:tid', { tid }),
    ]);
    const failed = [reasons, order, returns].find((answer) => !succeeded(answer));
    if (!succeeded(reasons) || !succeeded(order) || !succeeded(returns)) return this.#fail(failed);
    this.set({
      application: fromOrder(order.context, returns.context),
      failure: undefined,
      returnReasonList: usable(reasons.context),
    });
  };
  #fail(answer?: ApiResponse): void {
    this.set({ failure: (answer && isAnswered(answer) && answer.message) || '' });
  }

  /** The address that the buyer has chosen in the meantime. */
  initVopAddress = async (): Promise<void> => {
    const kept = await storage.getJson<{ defaultAddr?: DeliveryAddressVO }>(cache.RETURN_VOP_ADDRESS);
    const address = kept?.defaultAddr;
    if (!address?.deliveryAddressId) return;
    this.set({ returnAddress: { id: String(address.deliveryAddressId), text: await fullAddress(address) } });
  };

  addImage = (image: string): void => this.set({ images: [...this.state().get('images'), image] });
  removeImage = (index: number): void =>
    this.set({
      images: this.state()
        .get('images')
        .filter((_, at) => at !== index),
    });
  countUpload = (change: 1 | -1): void => this.set({ uploads: this.state().get('uploads') + change });

  /** Files the application, once. */
  applyReturns = async (): Promise<void> => {
    const { application, ...filled } = this.state().toObject();
    if (!application || this.#isSent || !isComplete(application, filled)) return;
    const { tid } = application;
    await submitOnce({
      what: ['return', tid],
      send: () => ask('POST /return/add', { body: requestOf(application, filled) }),
      lookUp: () => ask('GET /return/findByTid/:tid', { tid }),
      find: (returns, isNew) => returns.find(({ createTime }) => isNew(createTime))?.id,
      place: '退货退款列表',
      route: { routeName: 'RefundList' },
      done: (rid) => void this.#filed(application, rid),
    });
  };
  async #filed(application: Application, rid = ''): Promise<void> {
    this.#isSent = true;
    msg.emit('goods-detail:msg');
    if (this.#isLeft) return tip('新增退单成功');
    if (isSplit(application))
      return Confirm({
        title: '',
        text: '您的申请包含多个仓库或发货地址发出的商品，已自动为您拆分为多笔退单',
        okText: '好的',
        okFn: () => msg.emit('router: replace', { routeName: 'RefundList' }),
      });
    tip('新增退单成功');
    await pause(MOMENT);
    msg.emit('router: replace', { routeName: 'ApplySuccess', rid });
  }
  /** Nobody is led away from where he has gone in the meantime. */
  leave = (): void => {
    this.#isLeft = true;
  };
}
