import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { pause } from '~/core/util/pause';
import { isSameId } from '~/core/util/sameId';
import { dropMapPick } from '~/tykit/biz/address/mapPick';

type Before = RouteParams['ModifyAddress']['addressInfo'];

type State = {
  /** The buyer's other addresses. */
  addressList: readonly DeliveryAddressVO[];
  selectDeliveryAddressId: string;
  /** The server's reason for refusing the change. */
  failType: string;
};

class ModifyAddressActor extends Actor<State> {
  defaultState(): State {
    return { addressList: [], selectDeliveryAddressId: '', failType: '' };
  }
}

/** Milliseconds to read the confirmation. */
const PAUSE = 2_000;
/** Storage keys through which this screen and the address editor talk. */
const notes = [cache.IS_FROM_MODIFY_ADRESS, cache.MODIFY_ADRESS_DELIVERYADDRESSID];

/** Changes the address of an order that hasn't been shipped yet. */
export class ModifyAddressStore extends Store<State> {
  #isDone = false;
  #tid = '';

  constructor() {
    super();
    // Clear what an earlier visit has left.
    void storage.remove(...notes);
  }
  override bindActor() {
    return [new ModifyAddressActor()];
  }

  leave = (): void => {
    void storage.remove(...notes);
  };

  /** Loads the addresses. A newly added address is chosen; otherwise the choice is kept if its address still exists. */
  query = async (tid = '', before: Before = {}): Promise<ApiResponse> => {
    this.#tid = tid;
    // The buyer had left when the change was confirmed, and has now come back.
    if (this.#isDone) this.#openOrder();
    const addedId = await storage.get(cache.MODIFY_ADRESS_DELIVERYADDRESSID);
    const answer = await ask('GET /customer/addressList?req');
    if (!succeeded(answer)) return answer;
    // Without the present address none is offered: the buyer could waste his only change on the same one.
    const isKnown = Object.values(before).some(Boolean);
    const addressList = answer.context.filter(
      (one) => isKnown && !isSameId(one.deliveryAddressId, before.deliveryAddressId) && !one.needComplete,
    );
    const chosenId = addedId ?? this.state().get('selectDeliveryAddressId');
    const isOffered = addressList.some(({ deliveryAddressId }) => deliveryAddressId === chosenId);
    this.set({ addressList, selectDeliveryAddressId: isOffered ? chosenId : '' });
    return answer;
  };

  #openOrder(): void {
    msg.emit('router: replace', { routeName: 'OrderDetail', oId: this.#tid });
  }

  /** A second tap on an address clears the choice. */
  selectAddress = (id: string): void => {
    this.set({ selectDeliveryAddressId: this.state().get('selectDeliveryAddressId') === id ? '' : id });
    void storage.remove(cache.MODIFY_ADRESS_DELIVERYADDRESSID);
  };

  addAddress = async (): Promise<void> => {
    if (this.#isDone) return;
    await dropMapPick();
    await storage.set(cache.IS_FROM_MODIFY_ADRESS, 'true');
    this.set({ selectDeliveryAddressId: '' });
    msg.emit('router: goToNext', { routeName: 'UserAddressEditShop' });
  };

  submit = async (): Promise<void> => {
    const deliveryAddressId = this.state().get('selectDeliveryAddressId');
    if (!deliveryAddressId) return tip('请选中您要修改的地址');
    if (this.#isDone) return;
    const tid = this.#tid;
    await submitOnce({
      what: ['address of an order', tid],
      send: () => ask('PUT /trade/modifyConsigneeByBuyer', { body: { tid, deliveryAddressId } }),
      lookUp: () => ask('GET /trade/:tid', { tid }),
      // The lost try may have set another address than the one chosen now. Only the chosen one counts as success.
      find: ({ buyerHasModifiedConsignee, consignee }) =>
        Boolean(buyerHasModifiedConsignee) && isSameId(consignee?.id ?? deliveryAddressId, deliveryAddressId),
      place: '订单详情',
      route: { routeName: 'OrderDetail', oId: tid },
      done: async () => {
        this.#isDone = true;
        tip('修改成功');
        msg.emit('goods-detail:msg');
        await pause(PAUSE);
        this.#openOrder();
      },
      refused: (answer) =>
        answer.message && !answer.isTold ? this.set({ failType: answer.message }) : tipFailure(answer),
    });
  };
  closeFailure = (): void => this.set({ failType: '' });
}
