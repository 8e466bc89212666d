import { ask } from '~/api/ask';
import type { CustomerCenterInfo, CustomerFundsStatisticsResponse } from '~/api/records/customers';
import type {
  CountInviteCustomerResponse,
  DistributionCustomerVO,
  DistributionSettingSimVO,
  Performance,
  ResoldSku,
} from '~/api/records/distribution';
import { succeeded } from '~/core/request/answer';
import { noteDistributor } from '~/tykit/biz/account/roles';
import { loadDisplayField } from '~/tykit/biz/goods/settings';
import type { Found } from '~/tykit/biz/reselling/useCentre';

/** All that the centre shows. */
export interface Centre {
  distributor: DistributionCustomerVO;
  customerInfo: CustomerCenterInfo;
  customerBalance: CustomerFundsStatisticsResponse;
  yesterdayPerformance: Performance;
  monthPerformance: Performance;
  /** Who has invited the distributor. */
  inviter?: string;
  distributeSetting: DistributionSettingSimVO;
  inviteCustomer: CountInviteCustomerResponse;
  hotGoodsList: readonly ResoldSku[];
  displayField: readonly number[];
}

const NEWEST_FIRST = 0;

/** There is no centre without the distributor himself, nor without the mall's settings. */
export async function loadCentre(): Promise<Found<Centre>> {
  const info = await ask('GET /distribute/distributor-info');
  if (!succeeded(info)) return { answer: info, found: {} };
  const { distributionCustomerVO: distributor = {} } = info.context;
  noteDistributor(distributor);
  const [customer, funds, yesterday, month, setting, counts, goods, displayField] = await Promise.all([
    ask('GET /customer/customerCenter'),
    ask('GET /customer/funds/statistics'),
    ask('POST /distribution/performance/yesterday', { body: { distributionId: distributor.distributionId } }),
    ask('POST /distribution/performance/summary/month'),
    ask('GET /distribute/setting-invitor'),
    ask('POST /customer/count-invite-customer'),
    ask('POST /goods/shop/add-distributor-sku-list', { body: { pageNum: 0, pageSize: 10, sortFlag: NEWEST_FIRST } }),
    loadDisplayField(),
  ]);
  const found: Partial<Centre> = {
    distributor,
    displayField,
    ...(succeeded(customer) && { customerInfo: customer.context }),
    ...(succeeded(funds) && { customerBalance: funds.context }),
    ...(succeeded(yesterday) && { yesterdayPerformance: yesterday.context.performanceByDayVO ?? {} }),
    ...(succeeded(month) && { monthPerformance: month.context.dataList?.[0] ?? {} }),
    ...(succeeded(setting) && {
      inviter: setting.context.distributionCustomerSimVO?.customerName,
      distributeSetting: setting.context.distributionSettingSimVO ?? {},
    }),
    ...(succeeded(counts) && { inviteCustomer: counts.context }),
    ...(succeeded(goods) && { hotGoodsList: goods.context.goodsInfoPage?.content ?? [] }),
  };
  return { answer: setting, found };
}
