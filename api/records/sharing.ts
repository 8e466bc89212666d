import { value } from './request';

export const sharingRequests = {
  'POST /goods/share/record/add': value<unknown, object>(),
  'POST /store/share/record/add': value<unknown, object>(),
  'POST /groupon/share/record/add/share': value<unknown, object>(),
  'POST /groupon/share/record/add/visit': value<unknown, object>(),
};
