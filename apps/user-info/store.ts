import { ask } from '~/api/ask';
import type { CustomerBase, ProfileReward } from '~/api/records/customers';
import type { Region } from '~/api/records/regions';
import { msg, tip } from '~/core/msg';
import { heard, succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { inTime } from '~/core/util/inTime';
import { changeStoredLogin } from '~/tykit/biz/account/loggedIn';
import { editedField, type ProfileField } from '~/tykit/biz/account/profileField';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { FindArea } from '~/tykit/biz/region/FindArea';
import { joinRegion } from '~/tykit/biz/region/joinRegion';
import { drafts } from '~/tykit/form/drafts';
import { Confirm } from '~/tykit/modal/alerts';
import { isComplete, maskedId, rewardOf, rewardText, testProfile } from './rules';

type State = {
  /** Absent until loaded. */
  userInfo?: CustomerBase;
  /** The name of the region. */
  areaName: string;
  pickerShow: boolean;
  growthValues: ProfileReward;
  growthValueIsOpen: boolean;
  pointsIsOpen: boolean;
  /** The profile is incomplete, and there is a reward for completing it. */
  rewardFlag: boolean;
  giftModalShow: boolean;
};

class UserInfoActor extends Actor<State> {
  defaultState() {
    return {
      userInfo: undefined,
      areaName: '',
      pickerShow: false,
      growthValues: {},
      growthValueIsOpen: false,
      pointsIsOpen: false,
      rewardFlag: false,
      giftModalShow: false,
    };
  }
}

const DRAFT = 'profile';

/** The fields that are edited on separate screens, by their names in the record. */
const recordField = { customerName: 'contactName', customerAddress: 'customerAddress', avatar: 'headImg' } as const;

export class UserInfoStore extends Store<State> {
  override bindActor() {
    return [new UserInfoActor()];
  }
  /** The full identity-card number. The one on show is masked, and must not be sent. */
  #idNumber = '';

  init = async () => {
    const around = Promise.all([this.#loadReward(), this.#loadSwitches()]);
    const [answer] = await Promise.all([ask('GET /customer/customerBase'), inTime(around)]);
    // After a return from another screen the form keeps the customer's entries.
    if (!succeeded(answer) || this.state().get('userInfo')) return answer;
    const { idNumber = '' } = answer.context;
    this.#idNumber = idNumber;
    const { growth, points } = rewardOf(this.state().get('growthValues'));
    this.set({ rewardFlag: !isComplete(answer.context) && Boolean(growth || points) });
    const userInfo = drafts.over(DRAFT, { ...answer.context, idNumber: maskedId(idNumber) });
    const { provinceId, cityId, areaId, streetId } = userInfo;
    const { addressDetail } = await FindArea.addressInfo(provinceId, cityId, areaId, streetId);
    this.set({ userInfo, areaName: addressDetail });
    return answer;
  };
  async #loadReward(): Promise<void> {
    const answer = await ask('GET /customer/getGrowthValueAndPoint');
    if (succeeded(answer)) this.set({ growthValues: answer.context });
  }
  async #loadSwitches(): Promise<void> {
    const [points, growth] = await Promise.all([ask('GET /pointsConfig'), ask('GET /growthValue/isOpen')]);
    const { pointsIsOpen, growthValueIsOpen } = this.state().toObject();
    this.set({
      pointsIsOpen: heard(points, ({ status }) => status === 1, pointsIsOpen),
      growthValueIsOpen: heard(growth, ({ open }) => Boolean(open), growthValueIsOpen),
    });
  }

  /** Takes over a field that was edited on a separate screen. */
  getLocal = async (): Promise<void> => {
    const edited = await editedField();
    if (edited) this.setUserInfo({ [recordField[edited.field satisfies ProfileField]]: edited.value });
  };
  setUserInfo = (change: Partial<CustomerBase>): void => {
    const userInfo = this.state().get('userInfo');
    if (!userInfo) return;
    drafts.keep(DRAFT, change);
    this.set({ userInfo: { ...userInfo, ...change } });
  };
  changePickerShow = (pickerShow: boolean): void => this.set({ pickerShow });
  saveArea = (regions: readonly Region[]): void => {
    const [provinceId, cityId, areaId, streetId] = regions.map(({ addrId }) => addrId);
    this.setUserInfo({ provinceId, cityId, areaId, streetId });
    this.set({ areaName: joinRegion(regions.map(({ addrName }) => addrName)), pickerShow: false });
  };
  openGiftModal = (giftModalShow: boolean): void => this.set({ giftModalShow });

  updateUserInfo = async (): Promise<void> => {
    const { userInfo } = this.state().toObject();
    if (!userInfo) return;
    const isNewId = userInfo.idNumber !== maskedId(this.#idNumber);
    if (!testProfile(userInfo, isNewId)) return;
    const idNumber = (isNewId ? userInfo.idNumber : this.#idNumber) ?? '';
    // If the server has sent a masked number, it must not overwrite the real one.
    const body = { ...userInfo, idNumber: idNumber.includes('*') ? undefined : idNumber };
    const answer = await ask('PUT /customer/customerBase', { body });
    if (!succeeded(answer)) return tipFailure(answer);
    this.#idNumber = idNumber;
    this.setUserInfo({ idNumber: maskedId(this.#idNumber) });
    drafts.drop(DRAFT);
    // Invoices take their title from the name in the stored login.
    const { customerName } = userInfo;
    await changeStoredLogin(({ customerDetail }) => ({ customerDetail: { ...customerDetail, customerName } }));

    const picture = await ask('POST /customer/editHeadImg', { body: { headImg: userInfo.headImg } });
    if (succeeded(picture)) {
      msg.emit('avatar:edit');
      tip('操作成功！');
    } else tipFailure(picture);
    if (this.state().get('rewardFlag') && isComplete(userInfo)) this.#announceReward();
  };
  /** Announces the reward. It is given only once. */
  #announceReward(): void {
    this.set({ rewardFlag: false });
    const text = rewardText(this.state().get('growthValues'));
    Confirm({ title: '您已完善账户信息', text, okText: '去看看', okFn: openUserCentre });
  }
}
