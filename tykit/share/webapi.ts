import { Fetch } from '../../core/request/fetch';

/** Points for having shared something. */
export const shareGoods = () => Fetch('/customer/points/share', { method: 'POST' });

/** Whether the mall offers WeChat in the app. */
export const wechatStatus = () => Fetch<boolean>('/third/login/wechat/status/APP');

const send = (path: string) => (record: object) => Fetch(path, { method: 'POST', body: JSON.stringify(record) });

/** Remembers what was shared, and who came by it. */
export const ShareRecordApi = {
  saveGoodsShareRecord: send('/goods/share/record/add'),
  saveStoreShareRecord: send('/store/share/record/add'),
  saveGrouponShareRecord: send('/groupon/share/record/add/share'),
  saveGrouponVisitRecord: send('/groupon/share/record/add/visit'),
};
