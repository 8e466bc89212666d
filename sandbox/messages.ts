import type { PushCustomerEnableVO } from '../api/records/messages';
import { type Area, type Asked, type Control, held, type Mall, pageOf, picture, refuse, type Visit } from './mall';
import { firstCustomer, people } from './people';
import { writeTime } from './time';

/** The subject of a message. The customer can switch push messages on and off for each. */
type Kind = Exclude<keyof PushCustomerEnableVO, 'customerId' | 'enableStatus'>;

interface Message {
  id: string;
  customerId: string;
  /** 0 an offer, 1 a notice. */
  messageType: 0 | 1;
  title: string;
  content: string;
  imgUrl?: string;
  isRead: boolean;
  sendTime: number;
  /** The screen that the message opens. */
  routeParam?: object;
}

const book = held(() => ({ messages: [] as Message[], sent: 0 }));

const allOn = {
  enableStatus: 1,
  orderProgressRate: 1,
  returnOrderProgressRate: 1,
  accountAssets: 1,
  accountSecurity: 1,
  distribution: 1,
};
/** Customers' settings for push messages. Without a record all subjects are on. */
const pushSettings = held(() => new Map<string, typeof allOn>());

type News = Pick<Message, 'title' | 'content' | 'imgUrl' | 'routeParam'>;

function send(
  mall: Mall,
  customerId: string,
  message: Omit<Message, 'id' | 'customerId' | 'isRead' | 'sendTime'>,
  sendTime = mall.now(),
): void {
  const all = book(mall);
  all.sent += 1;
  // `sendTime` can lie in the past while the sandbox invents a history. Messages stay sorted by time.
  const earlier = all.messages.findIndex((one) => one.sendTime <= sendTime);
  const place = earlier < 0 ? all.messages.length : earlier;
  all.messages.splice(place, 0, { ...message, id: `n${all.sent}`, customerId, isRead: false, sendTime });
}

/** Sends a customer a notice, in the app and, if his settings allow it, as a push message. */
export function notify(mall: Mall, customerId: string, kind: Kind, news: News): void {
  send(mall, customerId, { ...news, messageType: 1 });
  const account = people(mall).customers.get(customerId)?.account;
  if ((pushSettings(mall).get(customerId) ?? allOn)[kind]) mall.log.push(`推送给 ${account}：${news.title}`);
}

/** The server's record of the goods list as a message's target. */
const GOODS_LIST = { type: 12, router: 'GoodsList' };

const offer: Control = {
  title: '运营发送优惠消息（route 为点开后的页面名，如 CouponCenter）',
  needs: ['title', 'content', 'route'],
  run: (mall, { title = '年货节开场', content = '全场满减，领券更划算', route }) => {
    const routeParam = route ? { type: 12, router: route } : GOODS_LIST;
    send(mall, firstCustomer(mall).customerId, { messageType: 0, title, content, imgUrl: picture('🧧'), routeParam });
  },
};

const DAY = 24 * 3_600_000;

const ownMessage = ({ mall, me, params }: Asked<unknown, 'id'>): Message =>
  book(mall).messages.find(({ id, customerId }) => id === params.id && customerId === me.customerId) ??
  refuse('K000009', '消息不存在');

/** Messages. Events in the mall create them. */
export const messageCentre: Area = {
  customers: {
    'PUT /appMessage/setMessageAllRead': ({ mall, me }) => {
      for (const message of book(mall).messages) if (message.customerId === me.customerId) message.isRead = true;
    },
    'PUT /appMessage/setMessageRead/:id': (question) => {
      ownMessage(question).isRead = true;
    },
    'DELETE /appMessage/delete/:id': (question) => {
      const { messages } = book(question.mall);
      messages.splice(messages.indexOf(ownMessage(question)), 1);
    },
    'GET /umengConfig/getConfigDetail': ({ mall, me }) => ({
      pushCustomerEnableVO: { customerId: me.customerId, ...(pushSettings(mall).get(me.customerId) ?? allOn) },
    }),
    'POST /umengConfig/modifyConfig': ({ mall, me, body }) => {
      const { customerId: _, ...changes } = body;
      pushSettings(mall).set(me.customerId, { ...(pushSettings(mall).get(me.customerId) ?? allOn), ...changes });
    },
  },
  everybody: {
    'POST /appMessage/page': ({
      mall,
      me,
      body,
    }: Visit<{ messageType?: number; pageNum?: number; pageSize?: number }>) => {
      const mine = book(mall).messages.filter(({ customerId }) => customerId === me?.customerId);
      const unread = (type: number) => mine.filter(({ messageType, isRead }) => messageType === type && !isRead).length;
      const isWanted = ({ messageType }: Message) => (body.messageType ?? messageType) === messageType;
      const page = pageOf(mine.filter(isWanted), body);
      const content = page.content.map(({ id, customerId, isRead, sendTime, routeParam, ...message }) => ({
        ...message,
        appMessageId: id,
        isRead: Number(isRead),
        sendTime: writeTime(sendTime),
        routeParam: routeParam && JSON.stringify(routeParam),
      }));
      return { appMessageVOPage: { ...page, content }, noticeNum: unread(1), preferentialNum: unread(0) };
    },
  },
  controls: { 'send an offer': offer },
  liveIn(mall, { customerId }) {
    for (const [days, router, message] of earlier)
      send(mall, customerId, { ...message, routeParam: { type: 12, router } }, mall.now() - days * DAY);
  },
};

/** Messages of the past: days ago, the screen that opens, and the text. */
const earlier: [number, string, Pick<Message, 'messageType' | 'title' | 'content' | 'imgUrl'>][] = [
  [1, 'UserInfo', { messageType: 1, title: '欢迎加入福利商城', content: '完善个人资料，发现更多员工福利' }],
  [3, 'GoodsList', { messageType: 0, title: '春茶上新', content: '明前绿茶尝鲜价，先到先得', imgUrl: picture('🍵') }],
  [20, 'GoodsList', { messageType: 0, title: '换季专场', content: '运动鞋服限时优惠', imgUrl: picture('👟') }],
  [24, 'UserSafe', { messageType: 1, title: '密码已修改', content: '如非本人操作，请尽快联系客服' }],
];
