import { ask } from '~/api/ask';
import type { AwaitingOrder } from '~/api/records/trade';
import { readServerClock } from '~/api/serverClock';
import { msg, tip } from '~/core/msg';
import { LOGIN_ENDED, succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import type { AppUpgrade } from '~/core/types';
import { add } from '~/core/util/decimal';
import { Runs } from '~/core/util/runs';
import { AliOnePassService } from '~/tykit/biz/account/AliOnePassService';
import { startConsentedServices } from '~/tykit/biz/account/consent';
import { fetchPresetKeyword } from '~/tykit/biz/search/presetKeyword';
import { readUpgradeInfo } from '~/tykit/biz/update/upgradeInfo';

/** An unpaid order, as the home page reminds the buyer of it. */
export interface OrderTip {
  id: string;
  pic?: string;
  orderTimeOut?: string;
  /** The discount that the order loses if it isn't paid in time; null without one. */
  marketingDiscountPrice: number | null;
}

type State = {
  /** Unread notices and offers of the message centre. */
  noticeNum: number;
  preferentialNum: number;
  /** The placeholder of the search field. */
  preKeywords: string;
  orderTips: readonly OrderTip[];
  orderTipsShow: boolean;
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
      showCustomerPanel: false,
      bossContactPhone: '',
      onlineFlag: false,
    };
  }
}

function tipOf({ id, orderTimeOut, tradeItems, tradePrice }: AwaitingOrder): OrderTip {
  const saved = add(tradePrice?.discountsPrice, tradePrice?.pointsPrice);
  return { id, pic: tradeItems?.[0]?.pic, orderTimeOut, marketingDiscountPrice: saved || null };
}

export class MainStore extends Store<State> {
  override bindActor() {
    return [new MainActor()];
  }

  changeShowCustomerPanel = (flag: boolean): void => this.set({ showCustomerPanel: flag });

  /** Loads the unread messages and the search field's keyword. Either works without the other. */
  messageInit = async (): Promise<void> => {
    await Promise.all([this.#countMessages(), this.#renewKeyword()]);
  };
  async #countMessages(): Promise<void> {
    const messages = await ask('POST /appMessage/page', { body: { pageSize: 10, pageNum: 0 } });
    if (messages.code === LOGIN_ENDED) return tip('当前登录状态已失效，请重新登录！');
    if (!succeeded(messages)) return tipFailure(messages);
    const { noticeNum = 0, preferentialNum = 0 } = messages.context;
    this.set({ noticeNum, preferentialNum });
  }
  async #renewKeyword(): Promise<void> {
    const preKeywords = await fetchPresetKeyword();
    if (preKeywords !== undefined) this.set({ preKeywords });
  }

  /** Offers a newer version of the app, unless the user has muted it. True if it was offered. */
  upgradeSetting = async (): Promise<boolean> => {
    const upgrade = await readUpgradeInfo();
    if (!upgrade?.dotShow) return false;
    const { latestVersion } = upgrade;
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

  /** Asks for consent on the first start, and later starts the services that need it. True if it asked. */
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

  /** Drops late answers, also those that arrive after the buyer has closed the reminders. */
  readonly #tips = new Runs();

  initOrderTips = async (): Promise<void> => {
    const isLate = this.#tips.begin();
    const answer = await ask('GET /trade/countdown/0');
    if (!succeeded(answer)) return;
    const tips = (answer.context.tradeVOList ?? []).map(tipOf);
    // The time is needed only for deadlines.
    if (tips.length) await readServerClock();
    if (!isLate()) this.set({ orderTipsShow: tips.length > 0, orderTips: tips });
  };

  /** Reads the present list each time: several orders can reach their deadline in the same second. */
  removeOrderTipsItem = (orderId: string): void =>
    this.set({
      orderTips: this.state()
        .get('orderTips')
        .filter(({ id }) => id !== orderId),
    });

  closeCountdown = async (): Promise<void> => {
    this.#tips.end();
    this.set({ orderTipsShow: false });
    await ask('POST /trade/countdown/close');
  };

  /** Loads the contacts of customer service. Other screens read them from the device's storage. */
  fetchBaseConfig = async (): Promise<void> => {
    const answer = await ask('GET /system/baseConfig');
    if (!succeeded(answer)) return tipFailure(answer);
    const { bossContactPhone = '', onlineFlag = false } = answer.context;
    await storage.set(cache.BOSS_CONTACT_PHONE, bossContactPhone);
    await storage.set(cache.ONLINE_FLAG, String(onlineFlag));
    this.set({ bossContactPhone, onlineFlag });
  };
}
