import { msg, tip } from '../../../core/msg';
import { succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';
import { tellFailure } from '../../buttons/useClickGuard';
import { checkNavigate } from '../account/loggedIn';
import { openWeChatService } from '../share/weChatService';

/** How the mall's customer service is reached. */
export interface CustomerServiceSettings {
  weChatOnlineServerRop?: {
    /** 1: WeChat customer service is switched on. */
    status?: number;
    /** 0: one service for everybody. */
    groupStatus?: number;
    serviceUrl?: string;
    /** The company's id at WeChat. */
    enterpriseId?: string;
  };
}

const chooseByHand = () => msg.emit('router: goToNext', { routeName: 'ChoseService' });

/** Opens WeChat customer service where it is the only one; otherwise the user picks one. */
export function chooseCustomerService(settings?: CustomerServiceSettings | null): void {
  const { status, groupStatus, serviceUrl, enterpriseId = '' } = settings?.weChatOnlineServerRop ?? {};
  if (status === 1 && groupStatus === 0 && serviceUrl) openWeChatService(enterpriseId, serviceUrl);
  else chooseByHand();
}

/** Brings the user to the mall's customer service. Only WeChat's can be reached without a login. */
export async function openCustomerService(): Promise<void> {
  const answer = await Fetch<CustomerServiceSettings>('/customerService/weChat/detail/0').catch(tellFailure);
  if (!answer) return;
  if (!succeeded(answer)) tip(answer.message);
  if (answer.context?.weChatOnlineServerRop?.status === 1) chooseCustomerService(answer.context);
  else checkNavigate(chooseByHand);
}
