import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { isInFront } from '~/core/errand';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, Store } from '~/core/state/store';
import { forgetAddress, handBackChosen } from '~/tykit/biz/address/handBack';
import { isIncomplete } from '~/tykit/biz/address/incomplete';
import { dropMapPick } from '~/tykit/biz/address/mapPick';

type State = {
  addressList: readonly DeliveryAddressVO[];
  /** The list is reloading because the buyer has pulled it down. */
  isPulled: boolean;
  /** The address that has to be completed before it can be used. */
  incomplete?: DeliveryAddressVO;
  /** The address that is about to be deleted. */
  toDelete?: DeliveryAddressVO;
};

class AddressListActor extends Actor<State> {
  defaultState() {
    return {
      addressList: [],
      isPulled: false,
      incomplete: undefined,
      toDelete: undefined,
    };
  }
}

export class AddressListStore extends Store<State> {
  override bindActor() {
    return [new AddressListActor()];
  }

  init = async () => {
    void dropMapPick();
    const answer = await ask('GET /customer/addressList?req');
    if (succeeded(answer)) this.set({ addressList: answer.context });
    return answer;
  };
  refresh = async (): Promise<void> => {
    this.set({ isPulled: true });
    const answer = await this.init();
    this.set({ isPulled: false });
    if (!succeeded(answer)) tipFailure(answer);
  };

  /** Opens the editor with this address, or for a new one. */
  edit = async (address?: DeliveryAddressVO): Promise<void> => {
    this.set({ incomplete: undefined });
    const addressId = address?.deliveryAddressId;
    msg.emit('router: goToNext', { routeName: 'UserAddressEditShop', ...(addressId && { addressId }) });
  };

  choose = async (
    address: DeliveryAddressVO,
    { prevRouteName, opener }: Partial<RouteParams['UserReceiveAddress']>,
  ): Promise<void> => {
    const mustComplete = await isIncomplete(address);
    // A buyer who has left without a choice must not find another address in his order later.
    if (!isInFront()) return;
    if (mustComplete) this.set({ incomplete: address });
    else await handBackChosen(address, prevRouteName, opener);
  };

  setDefault = async ({ deliveryAddressId }: DeliveryAddressVO): Promise<void> => {
    const answer = await ask('POST /customer/defaultAddress/:deliveryAddressId', { deliveryAddressId });
    if (!succeeded(answer)) return tipFailure(answer);
    tip(answer.message ?? '设置成功');
    await this.init();
  };

  askToDelete = (toDelete?: DeliveryAddressVO): void => this.set({ toDelete });
  deleteAddress = async (): Promise<void> => {
    const gone = this.state().get('toDelete');
    this.set({ toDelete: undefined });
    if (!gone) return;
    const answer = await ask('DELETE /customer/addressInfo/:addressId', { addressId: gone.deliveryAddressId });
    if (!succeeded(answer)) return tipFailure(answer);
    await forgetAddress(gone, async () => (await ask('GET /customer/addressinfo')).context ?? {});
    await this.init();
    tip(answer.message ?? '删除成功');
  };
}
