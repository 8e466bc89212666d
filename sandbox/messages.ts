import { type Area, held, pageOf, type Visit } from './mall';
import { writeTime } from './time';

interface Message {
  id: string;
  customerId: string;
  /** 0 an offer, 1 a notice. */
  messageType: 0 | 1;
  title: string;
  content: string;
  isRead: boolean;
  sendTime: number;
  /** The screen that it leads to. */
  routeParam?: object;
}

/** Messages are made by what happens in the mall. */
const messages = held((): Message[] => []);

export function notify(
  mall: Parameters<typeof messages>[0],
  customerId: string,
  message: Pick<Message, 'messageType' | 'title' | 'content' | 'routeParam'>,
): void {
  const all = messages(mall);
  all.unshift({ ...message, id: `n${all.length + 1}`, customerId, isRead: false, sendTime: mall.now() });
}

export const messageCentre: Area = {
  everybody: {
    'POST /appMessage/page': ({ mall, me, body }: Visit<{ pageNum?: number; pageSize?: number }>) => {
      const mine = messages(mall).filter(({ customerId }) => customerId === me?.customerId);
      const unread = (type: number) => mine.filter(({ messageType, isRead }) => messageType === type && !isRead).length;
      const page = pageOf(mine, body);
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
};
