import { ask } from '~/api/ask';
import type { CustomerCenterInfo, CustomerFundsStatisticsResponse } from '~/api/records/customers';
import type {
  CountInviteCustomerResponse,
  DistributionCustomerVO,
  DistributionSettingSimVO,
  Performance,
  ResoldSku,
} from '~/api/records/distribution';
import { partOf, succeeded } from '~/core/request/answer';
import { noteDistributor } from '~/tykit/biz/account/roles';
import { loadDisplayField } from '~/tykit/biz/goods/settings';
import type { Found } from '~/tykit/biz/reselling/useCentre';

/** All data of the centre. */
export interface Centre {
  distributor: DistributionCustomerVO;
  customerInfo: CustomerCenterInfo;
  customerBalance: CustomerFundsStatisticsResponse;
  yesterdayPerformance: Performance;
  monthPerformance: Performance;
  /** The name of the customer who invited the distributor. */
  inviter?: string;
  distributeSetting: DistributionSettingSimVO;
  inviteCustomer: CountInviteCustomerResponse;
  hotGoodsList: readonly ResoldSku[];
  displayField: readonly number[];
}

const NEWEST_FIRST = 0;

/** Loads the centre. It needs the distributor's record and the mall's settings; all other parts may fail. */
export async function loadCentre(): Promise<Found<Centre>> {
  const info = await ask('GET /distribute/distributor-info');
  if (!succeeded(info)) return { answer: info, parts: [] };
  const { distributionCustomerVO: distributor = {} } = info.context;
  noteDistributor(distributor);
  const parts = [
    partOf(ask('GET /customer/customerCenter'), (customerInfo) => ({ customerInfo })),
    partOf(ask('GET /customer/funds/statistics'), (customerBalance) => ({ customerBalance })),
    partOf(
      ask('POST /distribution/performance/yesterday', { body: { distributionId: distributor.distributionId } }),
      ({ performanceByDayVO: yesterdayPerformance = {} }) => ({ yesterdayPerformance }),
    ),
    partOf(ask('POST /distribution/performance/summary/month'), ({ dataList: [monthPerformance = {}] = [] }) => ({
      monthPerformance,
    })),
    partOf(ask('POST /customer/count-invite-customer'), (inviteCustomer) => ({ inviteCustomer })),
    partOf(
      ask('POST /goods/shop/add-distributor-sku-list', { body: { pageNum: 0, pageSize: 10, sortFlag: NEWEST_FIRST } }),
      ({ goodsInfoPage }) => ({ hotGoodsList: goodsInfoPage?.content ?? [] }),
    ),
    loadDisplayField().then((displayField) => ({ displayField })),
  ];
  const setting = await ask('GET /distribute/setting-invitor');
  const { distributionCustomerSimVO, distributionSettingSimVO: distributeSetting = {} } = setting.context ?? {};
  const settingPart = { inviter: distributionCustomerSimVO?.customerName, distributeSetting };
  return { answer: setting, parts: [{ distributor }, ...parts, ...(succeeded(setting) ? [settingPart] : [])] };
}
