import { ask } from '~/api/ask';
import type { WeChatDetail } from '~/api/records/messages';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { checkNavigate } from '../account/loggedIn';
import { openWeChatService } from '../share/weChatService';

const chooseByHand = () => msg.emit('router: goToNext', { routeName: 'ChoseService' });

/** Opens WeChat customer service if there is no other; otherwise the user chooses. */
export function chooseCustomerService(settings?: WeChatDetail): void {
  const { status, groupStatus, serviceUrl, enterpriseId = '' } = settings?.weChatOnlineServerRop ?? {};
  if (status === 1 && groupStatus === 0 && serviceUrl) openWeChatService(enterpriseId, serviceUrl);
  else chooseByHand();
}

/** Opens the mall's customer service. Only the one in WeChat is available without a login. */
export async function openCustomerService(): Promise<void> {
  const answer = await ask('GET /customerService/weChat/detail/:storeId', { storeId: 0 });
  if (!succeeded(answer)) tipFailure(answer);
  if (answer.context?.weChatOnlineServerRop?.status === 1) chooseCustomerService(answer.context);
  else checkNavigate(chooseByHand);
}
