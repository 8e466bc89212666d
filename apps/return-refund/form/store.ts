import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { RefundCause, ReturnOrderVO } from '~/api/records/returns';
import { submitOnce } from '~/api/submitOnce';
import { isInFront } from '~/core/errand';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, together } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { pause } from '~/core/util/pause';
import { fullAddress } from '~/tykit/biz/address/text';
import type { Option } from '~/tykit/check/RadioBox';
import { drafts } from '~/tykit/form/drafts';
import { Confirm } from '~/tykit/modal/alerts';
import { counting } from '../rules/refund';
import { type Application, fromOrder, fromSnapshot, isSplit, jdReasons, waysFor } from './application';
import { type Filled, isComplete, requestOf } from './request';

type State = Filled & {
  /** Absent until loaded. */
  application?: Application;
  returnWayList: readonly Option<string>[];
  /** The sheet that is open. */
  choosing?: 'state' | 'reason' | 'way';
};

class FormActor extends Actor<State> {
  defaultState(): State {
    return {
      application: undefined,
      returnReasonList: [],
      returnWayList: [],
      selectedReturnState: '0',
      selectedReturnReason: '',
      selectedReturnWay: '1',
      choosing: undefined,
      description: '',
      images: [],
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

const hasGoodsOf = ({ lines }: Application, { returnItems }: ReturnOrderVO): boolean =>
  !returnItems || returnItems.some((item) => lines.some(({ skuId }) => skuId === item.skuId));

/** Milliseconds to read the confirmation. */
const MOMENT = 600;

/** The form of an application for a return or a refund. */
export class ReturnFormStore extends Store<State> {
  #isSent = false;

  override bindActor() {
    return [new FormActor()];
  }

  /** Loads the application that the first step, or the order of a periodic purchase, has sent to the mall. */
  initApplyPage = async (): Promise<ApiResponse> => {
    this.#leaveIfSent();
    await this.initVopAddress();
    const answer = await together(
      ask('GET /refund/cause-list'),
      ask('GET /return/ways'),
      ask('GET /return/findTransfer'),
    );
    if (!succeeded(answer)) return answer;
    const [reasons, mallWays, snapshot] = answer.context;
    // The mall keeps only the buyer's latest application, which may be another one by now.
    const application = this.state().get('application') ?? fromSnapshot(snapshot);
    if (!application.tid) return { code: '', message: '没有待提交的售后申请' };
    const { ways, first } = waysFor(application, mallWays);
    this.#begin(application, application.isJd ? jdReasons : usable(reasons), ways, first);
    return answer;
  };

  /** Prepares a refund of all that is left of an order, without a return of goods. */
  init = async (tid: string): Promise<ApiResponse> => {
    this.#leaveIfSent();
    const answer = await together(
      ask('GET /refund/cause-list'),
      ask('GET /return/trade/:tid', { tid }),
      ask('GET /return/findByTid/:tid', { tid }),
    );
    if (!succeeded(answer)) return answer;
    const [reasons, order, returns] = answer.context;
    const left = fromOrder(order, returns);
    // If nothing is left, the application on show may have been filed, but its answer lost. Sending it again checks this.
    const application = left.lines.length ? left : (this.state().get('application') ?? left);
    this.#begin(application, usable(reasons));
    return answer;
  };

  /** Leads on a buyer who had left when the application was filed, and has now come back. */
  #leaveIfSent(): void {
    if (this.#isSent) msg.emit('router: replace', { routeName: 'RefundList' });
  }

  /** Shows the form. The buyer's entries are kept, also from an earlier visit, if they are still possible. */
  #begin(
    application: Application,
    returnReasonList: readonly RefundCause[],
    returnWayList: readonly Option<string>[] = [],
    first = '',
  ): void {
    const before = this.state().get('application');
    this.set({ application, returnReasonList, returnWayList });
    if (!before) this.set(drafts.over<Partial<State>>(this.#draft, { selectedReturnWay: first }));
    const { selectedReturnWay: way, selectedReturnReason: reason } = this.state().toObject();
    if (!returnWayList.some(({ id }) => id === way)) this.set({ selectedReturnWay: first });
    // The draft may come from other goods of the order, for which other reasons are accepted.
    if (!returnReasonList.some(({ id }) => id === reason)) this.set({ selectedReturnReason: '' });
  }
  get #draft(): string {
    return `return ${this.state().get('application')?.tid ?? ''}`;
  }
  /** Stores entries of the buyer, also in the draft. */
  fill = (part: Partial<Omit<Filled, 'returnReasonList'>>): void => {
    this.set(part);
    drafts.keep(this.#draft, part);
  };

  /** Takes over an address that the buyer has just chosen. One from before the form is another application's. */
  initVopAddress = async (): Promise<void> => {
    const kept = await storage.getJson<{ defaultAddr?: DeliveryAddressVO }>(cache.RETURN_VOP_ADDRESS);
    await storage.remove(cache.RETURN_VOP_ADDRESS);
    const address = kept?.defaultAddr;
    if (!this.state().get('application') || !address?.deliveryAddressId) return;
    this.fill({ returnAddress: { id: String(address.deliveryAddressId), text: await fullAddress(address) } });
  };

  addImage = (image: string): void => this.fill({ images: [...this.state().get('images'), image] });
  removeImage = (index: number): void =>
    this.fill({
      images: this.state()
        .get('images')
        .filter((_, at) => at !== index),
    });

  /** Files the application, once. */
  applyReturns = async (): Promise<void> => {
    const { application, ...filled } = this.state().toObject();
    if (!application || this.#isSent || !isComplete(application, filled)) return;
    const { tid } = application;
    await submitOnce({
      what: ['return', tid],
      send: () => ask('POST /return/add', { body: requestOf(application, filled) }),
      lookUp: () => ask('GET /return/findByTid/:tid', { tid }),
      // For other goods, or after a cancelled or refused return, the buyer means a new one.
      find: (returns, isNew) =>
        counting(returns).find((one) => hasGoodsOf(application, one) && isNew(one.createTime))?.id,
      place: '退货退款列表',
      route: { routeName: 'RefundList' },
      done: (rid) => void this.#filed(application, rid),
    });
  };
  async #filed(application: Application, rid = ''): Promise<void> {
    this.#isSent = true;
    drafts.drop(this.#draft);
    msg.emit('goods-detail:msg');
    // If the buyer has left the screen by now, a short message is enough.
    if (!isInFront()) return tip('新增退单成功');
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
}
