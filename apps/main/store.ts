import { config } from '../../core/config';
import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Actor, Store } from '../../core/state/store';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import type { AppUpgrade } from '../../core/types';
import { add } from '../../core/util/decimal';
import { isOlderVersion } from '../../core/util/text';
import { AliOnePassService } from '../../tykit/biz/account/AliOnePassService';
import { startConsentedServices } from '../../tykit/biz/account/consent';
import { fetchPresetKeyword } from '../../tykit/biz/search/presetKeyword';
import { TYkit } from '../../tykit/biz/TYkit';
import { type AwaitingOrder, mainWebapi } from './webapi';

/** An order awaiting payment, as the home screen reminds of it. */
export interface OrderTip {
  id: string;
  pic?: string;
  orderTimeOut?: string;
  /** What the order saves by being paid in time; null when nothing. */
  marketingDiscountPrice: number | null;
}

type State = {
  /** Unread notices and offers of the message centre. */
  noticeNum: number;
  preferentialNum: number;
  /** Shown in the search bar. */
  preKeywords: string;
  orderTips: OrderTip[];
  orderTipsShow: boolean;
  serverTime?: number;
  showCustomerPanel: boolean;
  bossContactPhone: string;
  onlineFlag: boolean;
};

class MainActor extends Actor<State> {
  defaultState() {
    return {
      noticeNum: 0,
      preferentialNum: 0,
      preKeywords: '',
      orderTips: [],
      orderTipsShow: false,
      serverTime: undefined,
      showCustomerPanel: false,
      bossContactPhone: '',
      onlineFlag: false,
    };
  }
  override sets = {
    'set:noticeNum': 'noticeNum',
    'set:preferentialNum': 'preferentialNum',
    'search:bar:setPre': 'preKeywords',
    'set:orderTips': 'orderTips',
    'set:orderTipsShow': 'orderTipsShow',
    'set:serverTime': 'serverTime',
    'change:showCustomerPanel': 'showCustomerPanel',
    'goods-detail:bossContactPhone': 'bossContactPhone',
    'goods-detail:onlineFlag': 'onlineFlag',
  } as const;
}

function tipOf({ id, orderTimeOut, tradeItems, tradePrice }: AwaitingOrder): OrderTip {
  const saved = add(tradePrice?.discountsPrice, tradePrice?.pointsPrice);
  return { id, pic: tradeItems?.[0]?.pic, orderTimeOut, marketingDiscountPrice: saved || null };
}

export class MainStore extends Store<State> {
  override bindActor() {
    return [new MainActor()];
  }

  changeShowCustomerPanel = (flag: boolean): void => this.dispatch('change:showCustomerPanel', flag);

  /** The unread messages, and the search bar's keyword. Each comes also when the other does not. */
  messageInit = async (): Promise<void> => {
    await Promise.allSettled([this.#countMessages(), this.#renewKeyword()]);
  };
  async #countMessages(): Promise<void> {
    const messages = await mainWebapi.messagePage({ pageSize: 10, pageNum: 0 });
    if (messages.code === 'K000015') return tip('当前登录状态已失效，请重新登录！');
    if (!succeeded(messages)) return tip(messages.message);
    this.transaction(() => {
      this.dispatch('set:noticeNum', messages.context?.noticeNum ?? 0);
      this.dispatch('set:preferentialNum', messages.context?.preferentialNum ?? 0);
    });
  }
  async #renewKeyword(): Promise<void> {
    const keyword = await fetchPresetKeyword();
    if (keyword !== undefined) this.dispatch('search:bar:setPre', keyword);
  }

  /** Offers a newer version of the app, unless the user has muted it. True when it did. */
  upgradeSetting = async (): Promise<boolean> => {
    const answer = await mainWebapi.fetchUpgradeInfo();
    const upgrade = succeeded(answer) ? answer.context : undefined;
    const latestVersion = upgrade?.latestVersion;
    if (!latestVersion || !isOlderVersion(config.CURRENT_VERSION, latestVersion)) return false;
    const muted = await storage.getJson<{ cacheVersion?: string }>(cache.DO_NOT_NOTICE_AGAIN);
    if (muted?.cacheVersion === latestVersion) return false;
    this.showUpgradeModal(upgrade);
    if (muted) await storage.setJson(cache.DO_NOT_NOTICE_AGAIN, { cacheVersion: '' });
    return true;
  };

  showUpgradeModal = (upgradeInfo: AppUpgrade): void => {
    const upgradeDesc = upgradeInfo.upgradeDesc?.replace(/\r?\n/g, '<br/>') || '无';
    msg.emit('upgrade-modal:visible', { upgradeInfo, modalVisible: true, upgradeDesc });
  };

  /** Asks for the user's consent on the first start; with it on record, starts what needs it. True when it asked. */
  showPrivacyPolicyModal = async (): Promise<boolean> => {
    if (!(await storage.get(cache.AGREE_PRIVATECY_POLICY))) {
      msg.emit('privacy-policy-modal:visible', { showPrivacyModal: true });
      return true;
    }
    await AliOnePassService.init().then(
      () => startConsentedServices(5_000),
      () => undefined,
    );
    return false;
  };

  /** Counts what was asked about order tips: an answer that comes after the next step is too late. */
  #tipsAsked = 0;

  initOrderTips = async (): Promise<void> => {
    const asked = ++this.#tipsAsked;
    const answer = await mainWebapi.getTradeCountdown();
    if (!succeeded(answer)) return;
    const tips = (answer.context?.tradeVOList ?? []).map(tipOf);
    // Without a deadline nobody needs the time.
    const clock = tips.length ? await TYkit.queryServerTime() : undefined;
    if (asked !== this.#tipsAsked) return;
    this.transaction(() => {
      this.dispatch('set:orderTipsShow', tips.length > 0);
      this.dispatch('set:orderTips', tips);
      this.dispatch('set:serverTime', clock?.context ?? undefined);
    });
  };

  /** Orders of one purchase reach their deadline in the same second, so each is taken out of what is left now. */
  removeOrderTipsItem = (orderId: string): void =>
    this.dispatch(
      'set:orderTips',
      [...this.state().get('orderTips')].filter(({ id }) => id !== orderId),
    );

  closeCountdown = async (): Promise<void> => {
    this.#tipsAsked++;
    this.dispatch('set:orderTipsShow', false);
    await mainWebapi.closeTradeCountdown().catch(() => undefined);
  };

  /** How to reach customer service; other screens read it from the device. */
  fetchBaseConfig = async (): Promise<void> => {
    const answer = await mainWebapi.fetchBaseConfig();
    if (!succeeded(answer)) return tip(answer.message);
    const bossContactPhone = answer.context?.bossContactPhone ?? '';
    const onlineFlag = Boolean(answer.context?.onlineFlag);
    await storage.set(cache.BOSS_CONTACT_PHONE, bossContactPhone);
    await storage.set(cache.ONLINE_FLAG, String(onlineFlag));
    this.transaction(() => {
      this.dispatch('goods-detail:bossContactPhone', bossContactPhone);
      this.dispatch('goods-detail:onlineFlag', onlineFlag);
    });
  };
}
