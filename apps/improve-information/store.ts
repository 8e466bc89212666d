import type { LoginRecord, PersonDetail } from '~/api/records/account';
import { tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { backToLogin } from '~/tykit/biz/account/backToLogin';
import { completePerson } from '~/tykit/biz/account/completePerson';
import { goOn } from '~/tykit/biz/account/goOn';
import { hasTokenOf, keepAccountToken, leaveUnproved } from '~/tykit/biz/account/incomplete';
import { testPersonDetail } from '~/tykit/biz/account/rules';
import { keepLogin } from '~/tykit/biz/account/steps';
import { FindArea } from '~/tykit/biz/region/FindArea';
import { TYkit } from '~/tykit/biz/TYkit';
import { countSeconds } from '~/tykit/countdown/countSeconds';
import { drafts } from '~/tykit/form/drafts';

type State = {
  /** 0: awaiting review, 2: refused. */
  checked: number;
  /** The name in the submitted details; empty while none have been submitted. */
  initialName: string;
  rejectReason: string;
  /** Seconds (not minutes) until the screen returns to the login. */
  minutes: number;
  customerDetail: PersonDetail;
  areaInfo: string;
  pickerShow: boolean;
};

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
}

export class ImproveInformationStore extends Store<State> {
  override bindActor() {
    return [new ImproveInformationActor()];
  }
  #stopTime = noop;
  #isLeft = false;

  /** Takes the account's details from the last login. After a registration there are none, and the form is empty. */
  init = async (customerId: string): Promise<void> => {
    // The last login of an account that can't log in fully yet.
    const stored = await storage.getJson<LoginRecord>(cache.PENDING_AND_REFUSED);
    const record = stored?.customerId === customerId ? stored : undefined;
    // A reload loses the account's token, so it is taken from the stored login.
    if (record?.token && !session.token && !hasTokenOf(customerId)) keepAccountToken(record);
    if (!hasTokenOf(customerId)) return leaveUnproved();
    const { rejectReason = '', ...detail } = record?.customerDetail ?? {};
    this.set({
      checked: Number(record?.checkState ?? 0),
      initialName: detail.customerName ?? '',
      rejectReason,
      customerDetail: { ...detail, customerId },
    });
    if (this.isSubmitted()) return this.#countDown();
    const customerDetail = drafts.over(this.#draft, this.state().get('customerDetail'));
    this.set({ customerDetail });
    const { provinceId, cityId, areaId, streetId } = customerDetail;
    const { addressDetail } = await FindArea.addressInfo(provinceId, cityId, areaId, streetId);
    // The buyer may have chosen another region meanwhile.
    if (!this.state().get('areaInfo')) this.set({ areaInfo: addressDetail });
  };

  isSubmitted = (): boolean => this.state().get('checked') === 0 && Boolean(this.state().get('initialName'));

  /** Logs out and returns to the login: the customer has to wait for the review. */
  #countDown(): void {
    if (this.#isLeft) return;
    TYkit.logout();
    this.#stopTime = countSeconds(this.state().get('minutes'), (minutes) => {
      this.set({ minutes });
      if (!minutes) backToLogin();
    });
  }
  leave = (): void => {
    this.#isLeft = true;
    this.#stopTime();
  };

  get #draft(): string {
    return `person ${this.state().get('customerDetail').customerId}`;
  }
  changeDetail = (change: PersonDetail): void => {
    drafts.keep(this.#draft, change);
    this.set({ customerDetail: { ...this.state().get('customerDetail'), ...change } });
  };

  doPerfect = async (): Promise<void> => {
    const detail = this.state().get('customerDetail');
    if (!testPersonDetail(detail)) return;
    const record = await completePerson(detail, backToLogin);
    if (!record) return;
    drafts.drop(this.#draft);
    await storage.remove(cache.PENDING_AND_REFUSED);
    if (record.isLoginFlag) {
      keepLogin(record);
      tip('登录成功!');
      return goOn(record);
    }
    this.set({ checked: 0, initialName: detail.customerName });
    this.#countDown();
  };
}
