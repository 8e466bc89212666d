import { ask } from '~/api/ask';
import type { DistributionCustomerVO } from '~/api/records/distribution';
import { succeeded } from '~/core/request/answer';
import { getUserId } from '~/tykit/biz/account/loggedIn';

/** The owner of the shop, and the mall's settings for it. */
export interface ShopOwner extends DistributionCustomerVO {
  shopName?: string;
  /** The background of the poster. */
  shopShareImg?: string;
  /** The gateway for split payments is open. Only then can the shop be searched and sorted. */
  isGatewayOpen?: boolean;
}

/** Loads the owner's data. Fields whose requests fail are left out. */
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

/** The poster's code, with the present name of the shop. Undefined if the mall gives no code. */
export async function preparePoster(): Promise<{ code: string; shopName?: string } | undefined> {
  const setting = await ask('GET /distribute/setting-invitor');
  const inviteeId = await getUserId().catch(() => undefined);
  const body = { tag: 'shop', inviteeId };
  const answer = await ask('POST /distribution/miniProgram-code/distributionMiniProgramQrCode', { body });
  if (!succeeded(answer) || !answer.context) return undefined;
  return { code: answer.context, shopName: setting.context?.distributionSettingSimVO?.shopName };
}

/** "林小满的福利小店", or the part of it that is known. */
export const shopOf = (customerName = '', shopName = ''): string =>
  customerName && shopName ? `${customerName}的${shopName}` : shopName || customerName;
