import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { AddressDraft } from '~/api/records/customers';
import type { Region } from '~/api/records/regions';
import { succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { dropMapPick, readMapPick } from '~/tykit/biz/address/mapPick';
import { refreshPosition } from '~/tykit/biz/address/refreshPosition';
import { addressDraft, saveAddress, testConsignee } from '~/tykit/biz/address/saving';
import { joinRegion } from '~/tykit/biz/region/joinRegion';
import { drafts } from '~/tykit/form/drafts';
import { validator } from '~/tykit/form/validator';

type State = {
  /** The address in the form. A saved address also has its id and all fields of the server. */
  address: AddressDraft & { deliveryAddressId?: string; areaInfo?: string };
  isAddressSelectNew: boolean;
  /** The mall allows picking the address on a map. */
  isOpenMap: boolean;
};

class AddressEditActor extends Actor<State> {
  defaultState() {
    return {
      address: {
        consigneeName: '',
        consigneeNumber: '',
        provinceId: '',
        cityId: '',
        areaId: '',
        deliveryAddress: '',
        areaInfo: '',
        houseNum: '',
        isDefaltAddress: 0,
        longitude: 0,
        latitude: 0,
      },
      isAddressSelectNew: false,
      isOpenMap: false,
    };
  }
}

/** The map returns Hong Kong and Macao as separate provinces. The server has one province, "港澳", for both. */
const SPECIAL_REGIONS = /香港特别行政区|澳门特别行政区/;

export class AddressEditStore extends Store<State> {
  override bindActor() {
    return [new AddressEditActor()];
  }

  /** Prepares the form. A new address can be typed before any answer arrives. */
  init = async (isNew: boolean): Promise<void> => {
    if (isNew) this.#open(this.state().get('address'));
    await Promise.all([this.#readMapSwitch(), isNew && this.takeMapPick()]);
  };
  load = async (addressId: Id) => {
    const answer = await ask('GET /customer/address/:addressId', { addressId });
    const isBeingWritten = Boolean(this.state().get('address').deliveryAddressId);
    if (succeeded(answer) && answer.context.deliveryAddressId && !isBeingWritten) {
      this.#open(answer.context);
      // The page may have been reloaded while the buyer was on the map.
      await this.takeMapPick();
    }
    return answer;
  };
  async #readMapSwitch(): Promise<void> {
    const { context } = await ask('GET /pickup/map/config-show');
    const isOpenMap = Boolean(context?.mapStatus);
    this.set({ isOpenMap });
    if (isOpenMap) void refreshPosition();
  }
  /** Takes over a place from the map, and clears it so that no other address gets it. The other entries are kept. */
  takeMapPick = async (): Promise<void> => {
    const pick = await readMapPick(this.state().get('address').deliveryAddressId);
    await dropMapPick();
    if (pick) this.#change(pick);
  };

  #open(address: State['address']): void {
    this.set({ address: drafts.over(addressDraft(address), address) });
  }
  #change(values: Partial<State['address']>): void {
    drafts.keep(addressDraft(this.state().get('address')), values);
    this.set({ address: { ...this.state().get('address'), ...values } });
  }
  onChange = (key: 'consigneeName' | 'consigneeNumber' | 'houseNum', value: string): void =>
    this.#change({ [key]: value });
  toggleDefault = (): void =>
    this.#change({ isDefaltAddress: 1 - Number(this.state().get('address').isDefaltAddress ?? 0) });

  onAddressSelectNewVisibleChange = (isAddressSelectNew: boolean): void => this.set({ isAddressSelectNew });
  takeRegions = (regions: readonly Region[]): void => {
    const [provinceId, cityId, areaId, streetId] = regions.map(({ addrId }) => addrId);
    this.set({ isAddressSelectNew: false });
    // The old map position doesn't fit the new region.
    const place = { provinceId, cityId, areaId, streetId, longitude: 0, latitude: 0 };
    this.#change({ ...place, deliveryAddress: joinRegion(regions.map(({ addrName }) => addrName)) });
  };

  saveAddress = async (close: () => void): Promise<void> => {
    const { address } = this.state().toObject();
    const isRight =
      testConsignee(address) &&
      validator(address.deliveryAddress, '所在地区', { required: true }) &&
      validator(address.houseNum, '详细地址', { required: true, minLength: 1, maxLength: 60 });
    if (isRight) await saveAddress({ ...address, ...(await this.#provinceOfItsOwn()) }, close);
  };
  async #provinceOfItsOwn(): Promise<{ provinceId?: number }> {
    if (!SPECIAL_REGIONS.test(this.state().get('address').deliveryAddress ?? '')) return {};
    const { context } = await ask('GET /platformaddress/province');
    const provinces = Array.isArray(context) ? context : context?.platformAddressVOList;
    const province = provinces?.find(({ addrName }) => addrName === '港澳');
    return province ? { provinceId: Number(province.addrId) } : {};
  }
}
