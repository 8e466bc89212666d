import { ask } from '~/api/ask';
import type { CreditAccountDetailResponse } from '~/api/records/credit';
import type { CustomerCenterInfo } from '~/api/records/customers';
import type { PaymemberSetting, PersonalConfig, TradeTodo } from '~/api/records/userCentre';
import { readServerClock } from '~/api/serverClock';
import { isDecided, partOf, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { Actor, Store } from '~/core/state/store';
import { storage } from '~/core/storage/storage';
import { pause } from '~/core/util/pause';
import { getUserId, isLogin } from '~/tykit/biz/account/loggedIn';
import { askSetting } from '~/tykit/biz/goods/settings';
import { defaultConfig, readConfig } from './config';
import { type Reminder, remindersOf } from './reminders';

/** The customer's data, cleared as soon as he logs out or another customer logs in. */
const NOBODY = {
  customer: {} as CustomerCenterInfo,
  orderTrade: {} as TradeTodo,
  logisticsList: [] as readonly Reminder[],
  noticeNum: 0,
  preferentialNum: 0,
  /** The customer has signed in today. */
  signFlag: false,
  paidMember: {} as PaymemberSetting,
  /** The customer leads a community, whose residents buy through him. */
  isLeader: false,
};

/** The figures of a visitor. */
const NOTHING = {
  goodsFollow: 0,
  storeFollow: 0,
  browseNum: 0,
  accountBalanceTotal: 0,
  /** The numbers of coupons and of gift cards, and the yuan on welfare-point cards. */
  unUseCount: 0,
  unUseCard: 0,
  unUseCashCardCount: 0,
  /** The balances at the cake shop in yuan. */
  user_money: 0,
  user_money_old: 0,
  user_money_pn: 0,
  /** The balances for film tickets in yuan, at either partner. */
  movie_money: 0,
  pn_movie_money: 0,
  creditInfo: {} as CreditAccountDetailResponse,
};
/** A customer's figures are undefined until the mall has answered. */
type Owned = { [Key in keyof typeof NOTHING]: (typeof NOTHING)[Key] | undefined };
const UNKNOWN = Object.fromEntries(Object.keys(NOTHING).map((key) => [key, undefined])) as Owned;

type State = typeof NOBODY &
  Owned & {
    /** The user is logged in. */
    isIn: boolean;
    /** Parts whose height depends on their data wait for a moment, so that the page doesn't jump. */
    isLoading: boolean;
    /** The page is reloading because the user has pulled it down. */
    refreshing: boolean;
    growthValueIsOpen: boolean;
    pointsIsOpen: boolean;
    evaluateIsOpen: boolean;
    /** The mall's name for its credit, and whether it gives credit at all. */
    alias: string;
    isOpen: boolean;
  } & Required<PersonalConfig>;

class UserCenterActor extends Actor<State> {
  defaultState() {
    return {
      ...NOBODY,
      ...UNKNOWN,
      isIn: Boolean(session.token),
      isLoading: true,
      refreshing: false,
      growthValueIsOpen: false,
      pointsIsOpen: false,
      evaluateIsOpen: false,
      alias: '',
      isOpen: false,
      ...defaultConfig(),
    };
  }
}

const PATIENCE = 1_500;
/** The storage key for the operator's configuration at the last visit. Starting with it keeps the page from moving. */
const KEPT = 'user-center-config';

const whoIsIn = () => `${Boolean(session.token)} ${session.customerId}`;

export class UserCenterStore extends Store<State> {
  override bindActor() {
    return [new UserCenterActor()];
  }
  /** The login state and the customer on show. The token isn't part of it, since it may be renewed. */
  #shown?: string;

  init = async (): Promise<void> => {
    const isIn = await isLogin();
    this.set({ isIn, ...(whoIsIn() !== this.#shown && { ...NOBODY, ...(isIn ? UNKNOWN : NOTHING) }) });
    this.#shown = whoIsIn();
    void pause(PATIENCE).then(() => this.set({ isLoading: false }));
    await Promise.all([this.#loadPage(), isIn && this.#loadCustomer()]);
    this.set({ isLoading: false, refreshing: false });
  };
  refresh = (): Promise<void> => {
    this.set({ refreshing: true });
    return this.init();
  };

  /** Applies several answers in one update. Drops them if the customer has changed meanwhile. */
  async #take(...answers: Promise<Partial<State> | undefined>[]): Promise<void> {
    const shown = this.#shown;
    const parts = await Promise.all(answers);
    if (shown === whoIsIn() && shown === this.#shown) this.set(Object.assign({}, ...parts));
  }

  /** Loads the parts that visitors see, too. */
  #loadPage = async () => {
    const kept = await storage.get(KEPT);
    if (kept) this.set(readConfig(kept));
    await Promise.all([
      this.#take(
        partOf(askSetting('GET /personal/config/details'), ({ context }) => {
          void storage.set(KEPT, context ?? '');
          return readConfig(context);
        }),
      ),
      this.#take(
        partOf(askSetting('GET /systemGoodsEvaluateConfig/isGoodsEvaluate'), ({ evaluate }) => ({
          evaluateIsOpen: Boolean(evaluate),
        })),
      ),
      this.#take(
        partOf(askSetting('GET /pay/getCreditConfig'), ({ alias = '', isOpen }) => ({
          alias,
          isOpen: Boolean(Number(isOpen)),
        })),
      ),
      this.#take(partOf(askSetting('GET /pointsConfig'), ({ status }) => ({ pointsIsOpen: status === 1 }))),
    ]);
  };

  async #loadCustomer(): Promise<void> {
    const userId = await getUserId().catch(() => '');
    await Promise.all([
      this.#take(partOf(ask('GET /customer/customerCenter'), (customer) => ({ customer }), tipFailure)),
      this.#take(partOf(ask('GET /customer/signrecord/getUserInfo'), ({ signFlag = false }) => ({ signFlag }))),
      this.#take(partOf(askSetting('GET /growthValue/isOpen'), ({ open }) => ({ growthValueIsOpen: Boolean(open) }))),
      this.#take(partOf(ask('GET /paymember/setting'), (paidMember) => ({ paidMember }))),
      this.#take(
        ask('GET /communityLeader/detail').then((answer) => (isDecided(answer) ? { isLeader: succeeded(answer) } : {})),
      ),
      this.#take(
        partOf(
          ask('POST /appMessage/page', { body: { pageSize: 10, pageNum: 0 } }),
          ({ noticeNum = 0, preferentialNum = 0 }) => ({ noticeNum, preferentialNum }),
        ),
      ),
      this.#take(this.#reminders()),
      this.#loadCounters(),
      this.#loadWallet(),
      this.#loadPartners(userId),
    ]);
  }

  async #reminders(): Promise<Partial<State>> {
    const [parcels, orders] = await Promise.all([
      ask('GET /logisticsLog/list'),
      ask('GET /trade/countdown/1'),
      readServerClock(),
    ]);
    const failed = [parcels, orders].find((answer) => !succeeded(answer));
    if (failed) tipFailure(failed);
    if (failed && this.state().get('logisticsList').length) return {};
    return { logisticsList: remindersOf(orders.context?.tradeVOList, parcels.context?.logisticsList) };
  }
  /** Removes orders whose payment deadline has passed. */
  removeOrderTipsItem = (ids: readonly string[]): void =>
    this.set({
      logisticsList: this.state()
        .get('logisticsList')
        .filter(({ id }) => !ids.includes(id)),
    });

  #loadCounters(): Promise<void> {
    const cards = { accessType: 0, cardStatus: 1, pageNum: 0, pageSize: 10 };
    return this.#take(
      partOf(ask('GET /goods/goodsFollowNum'), (goodsFollow = 0) => ({ goodsFollow })),
      partOf(ask('GET /store/storeFollowNum'), (storeFollow = 0) => ({ storeFollow })),
      partOf(ask('GET /trade/todo/null'), (orderTrade) => ({ orderTrade })),
      partOf(ask('POST /userGiftCard/getUserGiftCardNum', { body: {} }), ({ useNum: unUseCard = 0 }) => ({
        unUseCard,
      })),
      partOf(ask('POST /fudianactivitycustomer/page', { body: cards }), ({ waitAmount: unUseCashCardCount = 0 }) => ({
        unUseCashCardCount,
      })),
    );
  }

  #loadWallet(): Promise<void> {
    return this.#take(
      partOf(ask('GET /customer/goodsfootmark/browseNum'), (browseNum = 0) => ({ browseNum })),
      partOf(ask('GET /customer/funds/statistics'), ({ accountBalanceTotal = 0 }) => ({ accountBalanceTotal })),
      partOf(ask('POST /coupon-code/my-coupon', { body: { couponType: null } }), ({ unUseCount = 0 }) => ({
        unUseCount,
      })),
      partOf(ask('POST /credit/query/getCreditAccount'), (creditInfo) => ({ creditInfo })),
    );
  }
  /** Loads the balances at the partners. Each partner may be slow, so each answer is applied on its own. */
  #loadPartners = (userId: string) =>
    Promise.all([
      this.#take(
        partOf(
          ask('POST /dangaoss/queryCustomerBeilingReord', { body: { userId } }),
          ({ user_money = 0, user_money_old = 0, user_money_pn = 0 }) => ({
            user_money,
            user_money_old,
            user_money_pn,
          }),
        ),
      ),
      this.#take(
        partOf(
          ask('POST /movieactivitycustomer/queryCustomerBeilingReord', { body: { userId, version: '1.0' } }),
          ({ totalRemain: movie_money = 0 }) => ({ movie_money }),
        ),
      ),
      this.#take(partOf(ask('GET /queryBalance'), (pn_movie_money = 0) => ({ pn_movie_money }))),
    ]);
}
