import { ask } from '~/api/ask';

/** Records shares, and visits through a shared link. */
export const ShareRecordApi = {
  saveGoodsShareRecord: (body: object) => ask('POST /goods/share/record/add', { body }),
  saveStoreShareRecord: (body: object) => ask('POST /store/share/record/add', { body }),
  saveGrouponShareRecord: (body: object) => ask('POST /groupon/share/record/add/share', { body }),
  saveGrouponVisitRecord: (body: object) => ask('POST /groupon/share/record/add/visit', { body }),
};
