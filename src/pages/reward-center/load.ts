/*
 * Collects the reward page's data as separate parts, each an object with some fields of `Reward`.
 * `loadReward` starts the parts together, but waits just for the distribution setting and, where
 * needed, the customer's role; the other parts are returned as promises that may still be pending.
 * A slow or failed part thus doesn't hold back the rest of the page. Whether the customer is
 * logged in decides which endpoints are asked.
 */
import { ask } from '~/api/ask';
import type { CustomerCenterInfo } from '~/api/records/customers';
import type { ListedSku } from '~/api/records/discovery';
import type { CountInviteCustomerResponse, DistributionSettingSimVO } from '~/api/records/distribution';
import { partOf, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { inTime } from '~/core/util/inTime';
import { hasDistributorCentre, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { readDistribution } from '~/tykit/biz/account/roles';
import { loadDisplayField } from '~/tykit/biz/goods/settings';
import type { Found } from '~/tykit/biz/reselling/useCentre';

/** Data that need a login. */
interface Own {
  customerInfo?: CustomerCenterInfo;
  balance?: number;
  /** The name of the customer who has invited him. */
  inviter?: string;
  inviteCustomer?: CountInviteCustomerResponse;
}
export interface Reward extends Own {
  distributeSetting?: DistributionSettingSimVO;
  hotGoodsList?: readonly ListedSku[];
  displayField: readonly number[];
}

const BY_SALES = 4;

/**
 * An unreadable or empty purchase cache counts as an empty list, so it can't stop the goods from
 * loading. A failed answer returns no `hotGoodsList` field at all, whereas a successful one
 * without goods returns []; this keeps "failed" apart from "nothing to show".
 */
async function loadHotGoods(): Promise<Pick<Reward, 'hotGoodsList'>> {
  const esGoodsInfoDTOList = (await storage.getJson<object[]>(cache.PURCHASE_CACHE).catch(() => undefined)) ?? [];
  const body = {
    esGoodsInfoDTOList,
    distributionGoodsAudit: '2',
    distributionGoodsStatus: '0',
    sortFlag: BY_SALES,
    isBuyCycle: 0,
  };
  const answer = await (isLoginOrNotOpen()
    ? ask('POST /goods/skuList', { body })
    : ask('POST /goods/unLogin/skuList', { body }));
  return succeeded(answer) ? { hotGoodsList: answer.context.goodsInfoPage?.content ?? [] } : {};
}

/** Data for visitors. */
const nobody: Own = { balance: 0, inviteCustomer: { inviteNum: 0, validInviteNum: 0 } };

/**
 * Visitors get fixed zeros without any request, so their balance and counts read 0 and don't look
 * like parts that failed. For customers each request is a part of its own, so one failure costs
 * just its own field.
 */
function loadOwn(): (Own | Promise<Own | undefined>)[] {
  if (!isLoginOrNotOpen()) return [nobody];
  return [
    partOf(ask('GET /customer/customerCenter'), (customerInfo) => ({ customerInfo })),
    partOf(ask('GET /customer/funds/statistics'), ({ accountBalanceTotal: balance }) => ({ balance })),
    partOf(ask('GET /distribute/setting-invitor'), ({ distributionCustomerSimVO }) => ({
      inviter: distributionCustomerSimVO?.customerName,
    })),
    partOf(ask('POST /customer/count-invite-customer'), (inviteCustomer) => ({ inviteCustomer })),
  ];
}

export async function loadReward(): Promise<Found<Reward>> {
  const isIn = isLoginOrNotOpen();
  // The parts are started before the `await` below; started after it, they would run only once the
  // setting had arrived.
  const parts = [loadHotGoods(), ...loadOwn(), loadDisplayField().then((displayField) => ({ displayField }))];
  // The page asks `hasDistributorCentre()` while rendering, so the role is read before this
  // function returns. Visitors and known distributors skip that: the expression is then `false`,
  // which `Promise.all` passes through.
  const [setting] = await Promise.all([
    isIn ? ask('GET /distribution-setting') : ask('GET /distribute/unLogin-setting'),
    isIn && !hasDistributorCentre() && inTime(readDistribution()),
  ]);
  // A successful answer without a setting becomes {}, whose missing `openFlag` leads the page to
  // its empty state.
  const { distributionSettingSimVO: distributeSetting = {} } = setting.context ?? {};
  // The setting is added as a part only if its request succeeded. The answer itself is returned as
  // well, so that the caller can judge a failure.
  return { answer: setting, parts: [...parts, ...(succeeded(setting) ? [{ distributeSetting }] : [])] };
}
