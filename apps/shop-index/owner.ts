import { ask } from '~/api/ask';
import type { DistributionCustomerVO } from '~/api/records/distribution';
import { succeeded } from '~/core/request/answer';
import { getUserId } from '~/tykit/biz/account/loggedIn';

/** Whose shop it is, and how the mall lets him run it. */
export interface ShopOwner extends DistributionCustomerVO {
  shopName?: string;
  /** The mall's ground for the poster. */
  shopShareImg?: string;
  /** Payments can be split among sellers: only then the shop is searched and sorted. */
  isGatewayOpen?: boolean;
}

/** What could not be had is left out. */
export async function loadOwner(): Promise<Partial<ShopOwner>> {
  const inviteeId = await getUserId().catch(() => undefined);
  const [info, setting, customer, gateway, poster] = await Promise.all([
    ask('GET /distribute/distributor-info'),
    ask('GET /distribute/setting-invitor'),
    ask('GET /customer/customerCenter'),
    ask('GET /ledgeraccount/checkGatewayOpen'),
    ask('POST /distribute/setting', { body: { inviteeId } }),
  ]);
  return {
    ...(succeeded(info) && info.context.distributionCustomerVO),
    ...(succeeded(customer) && { headImg: customer.context.headImg }),
    ...(succeeded(setting) && { shopName: setting.context.distributionSettingSimVO?.shopName }),
    ...(succeeded(poster) && { shopShareImg: poster.context.distributionSettingSimVO?.shopShareImg }),
    ...(succeeded(gateway) && { isGatewayOpen: Boolean(gateway.context) }),
  };
}

/** The poster's code with the shop's present name; absent when there is none to be had. */
export async function preparePoster(): Promise<{ code: string; shopName?: string } | undefined> {
  const setting = await ask('GET /distribute/setting-invitor');
  const inviteeId = await getUserId().catch(() => undefined);
  const body = { tag: 'shop', inviteeId };
  const answer = await ask('POST /distribution/miniProgram-code/distributionMiniProgramQrCode', { body });
  if (!succeeded(answer) || !answer.context) return undefined;
  return { code: answer.context, shopName: setting.context?.distributionSettingSimVO?.shopName };
}

/** "林小满的福利小店", or what is known of it. */
export const shopOf = (customerName = '', shopName = ''): string =>
  customerName && shopName ? `${customerName}的${shopName}` : shopName || customerName;
