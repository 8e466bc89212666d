import { Map as ImmutableMap, type MapOf } from 'immutable';
import { tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Action, Actor, noop, Store } from '../../core/state/store';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { backToLogin } from '../../tykit/biz/account/backToLogin';
import { goHome } from '../../tykit/biz/account/goHome';
import { loginModalWebapi } from '../../tykit/biz/account/loginModalWebapi';
import { mergePurchase } from '../../tykit/biz/account/mergePurchase';
import type { LoginRecord, PersonDetail } from '../../tykit/biz/account/records';
import { testPersonDetail } from '../../tykit/biz/account/rules';
import { keepLogin } from '../../tykit/biz/account/steps';
import { FindArea } from '../../tykit/biz/region/FindArea';
import { TYkit } from '../../tykit/biz/TYkit';
import { countSeconds } from '../../tykit/countdown/countSeconds';

/** `gender`: 0 女, 1 男, 2 保密. */
export type AccountDetail = Pick<PersonDetail, keyof PersonDetail> & { birthDay?: string; gender?: number };

type State = {
  /** 0 awaiting review, 2 refused. */
  checked: number;
  /** The name with which the information was handed in; empty while nobody has done so. */
  initialName: string;
  rejectReason: string;
  /** Seconds until the way back, whatever the name says. */
  minutes: number;
  customerDetail: MapOf<AccountDetail>;
  areaInfo: string;
  pickerShow: boolean;
};

/** What a login has left on the device about an account that may not log in yet. */
type Reviewed = Omit<LoginRecord, 'customerDetail'> & { customerDetail?: AccountDetail & { rejectReason?: string } };

class ImproveInformationActor extends Actor<State> {
  defaultState() {
    return {
      checked: 0,
      initialName: '',
      rejectReason: '',
      minutes: 5,
      customerDetail: {},
      areaInfo: '',
      pickerShow: false,
    };
  }
  override sets = {
    'set:time': 'minutes',
    'set:areaInfo': 'areaInfo',
    'change:picker:show': 'pickerShow',
  } as const;

  @Action('init:account')
  init(state: MapOf<State>, account: Partial<State>) {
    return state.merge(account);
  }
  @Action('change:customerDetail')
  change(state: MapOf<State>, values: AccountDetail) {
    return state.mergeIn(['customerDetail'], values);
  }
}

export class ImproveInformationStore extends Store<State> {
  override bindActor() {
    return [new ImproveInformationActor()];
  }
  #stopTime = noop;
  #isLeft = false;

  /** After a registration the device knows nothing of the account, and the form is empty. */
  init = async (customerId: string): Promise<void> => {
    const stored = await storage.getJson<Reviewed>(cache.PENDING_AND_REFUSED);
    const record = stored?.customerId === customerId ? stored : undefined;
    const { rejectReason = '', ...detail } = record?.customerDetail ?? {};
    this.dispatch('init:account', {
      checked: record?.checkState ?? 0,
      initialName: detail.customerName ?? '',
      rejectReason,
      customerDetail: ImmutableMap({ ...detail, customerId }),
    });
    if (this.isSubmitted()) return this.#countDown();
    const { addressDetail } = await FindArea.addressInfo(
      detail.provinceId,
      detail.cityId,
      detail.areaId,
      detail.streetId,
    );
    // Another region may have been chosen meanwhile.
    if (!this.state().get('areaInfo')) this.setAreaInfo(addressDetail);
  };

  isSubmitted = (): boolean => this.state().get('checked') === 0 && Boolean(this.state().get('initialName'));

  /** Nothing is left to do here but to wait: back to the login. */
  #countDown(): void {
    if (this.#isLeft) return;
    TYkit.logout();
    this.#stopTime = countSeconds(this.state().get('minutes'), (left) => {
      this.dispatch('set:time', left);
      if (left) return;
      backToLogin();
    });
  }
  leave = (): void => {
    this.#isLeft = true;
    this.#stopTime();
  };

  changeDetail = (values: AccountDetail): void => this.dispatch('change:customerDetail', values);
  getArea = ([provinceId, cityId, areaId, streetId]: string[]): void =>
    this.changeDetail({ provinceId, cityId, areaId, streetId });
  setAreaInfo = (text: string): void => this.dispatch('set:areaInfo', text);
  changePickerShow = (flag: boolean): void => this.dispatch('change:picker:show', flag);

  doPerfect = async (): Promise<void> => {
    const detail = this.state().get('customerDetail').toObject() as AccountDetail;
    if (!testPersonDetail(detail)) return;
    const answer = await answerOf(loginModalWebapi.doPerfect(detail));
    if (!succeeded(answer)) return tip(answer.message);
    await storage.remove(cache.PENDING_AND_REFUSED);
    if (answer.context.isLoginFlag) {
      keepLogin(answer.context);
      void mergePurchase();
      tip('登录成功!');
      return goHome(answer.context);
    }
    this.dispatch('init:account', { checked: 0, initialName: detail.customerName });
    this.#countDown();
  };
}
