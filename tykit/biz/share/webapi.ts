import { Fetch } from '../../../core/request/fetch';

const send = (path: string) => (record: object) => Fetch(path, { method: 'POST', body: JSON.stringify(record) });

/** Remembers what was shared, and who came by it. */
export const ShareRecordApi = {
  saveGoodsShareRecord: send('/goods/share/record/add'),
  saveStoreShareRecord: send('/store/share/record/add'),
  saveGrouponShareRecord: send('/groupon/share/record/add/share'),
  saveGrouponVisitRecord: send('/groupon/share/record/add/visit'),
};
