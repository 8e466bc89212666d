import { ask } from '~/api/ask';
import { PHONE_APP } from '~/api/records/messages';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { storedLogin } from '~/tykit/biz/account/loggedIn';
import { navigateToQiYuKeFuFn } from '~/tykit/biz/pages/onlineService';

/** The available services of the store, and those of the mall as a fallback. */
export interface Services {
  /** Chat by WeChat or QQ. */
  hasStoreChat: boolean;
  hasMallChat: boolean;
  /** The online service. */
  hasStoreOnline: boolean;
  hasMallOnline: boolean;
}

const MALL = 0;
type StoreId = number | string;
const isOn = (service: unknown) => (service as { status?: number } | undefined)?.status === 1;

export async function findServices(storeId: StoreId): Promise<Services> {
  const chats = (id: StoreId) => [
    ask('GET /customerService/weChat/detail/:storeId', { storeId: id }),
    ask('GET /customerService/qq/detail/:storeId/:type', { storeId: id, type: PHONE_APP }),
  ];
  const online = (id: StoreId) => ask('GET /customerService/qiYu/detail/:storeId', { storeId: id });
  const answers = await Promise.all([...chats(storeId), ...chats(MALL), online(storeId), online(MALL)]);
  const [weChat = false, qq = false, mallWeChat = false, mallQq = false, store = false, mall = false] = answers.map(
    (answer) => succeeded(answer) && Object.values(answer.context).some(isOn),
  );
  const hasStoreChat = weChat || qq;
  return {
    hasStoreChat,
    hasMallChat: !hasStoreChat && (mallWeChat || mallQq),
    hasStoreOnline: store,
    hasMallOnline: mall,
  };
}

/** The address of the chat page for the present customer. */
export async function findChatPage(): Promise<string> {
  const login = await storedLogin();
  if (!login?.customerId) return '';
  const { customerId, customerDetail } = login;
  const answer = await ask('POST /system/aliyun/detail', {
    body: { customerId, customerName: customerDetail?.customerName },
  });
  return (succeeded(answer) && answer.context) || '';
}

/** Opens the first available service: the online service, the store's chat, the chat page, the mall's chat. */
export async function contact(
  { hasStoreChat, hasStoreOnline, hasMallOnline }: Services,
  aliChatUrl: string,
  { storeId, orderId = '' }: { storeId?: StoreId; orderId?: string },
): Promise<void> {
  const isOnline = hasStoreOnline || hasMallOnline;
  if (isOnline && (await navigateToQiYuKeFuFn({ storeId: hasStoreOnline ? storeId : MALL, orderId }))) return;
  if (hasStoreChat) msg.emit('router: goToNext', { routeName: 'ChoseService', storeId });
  else if (aliChatUrl) msg.emit('router: goToNext', { routeName: 'OnlineService', aliChatUrl });
  else msg.emit('router: goToNext', { routeName: 'ChoseService' });
}
