import { Fetch } from '../../core/request/fetch';
import { path } from '../../core/request/path';

export const linkedAccountWebapi = {
  queryLinkedAccountFlags: () => Fetch<{ wxFlag?: boolean }>('/third/login/linked-account-flags'),
  wxBind: (record: { code: string; appId?: string; type: 'app' }) =>
    Fetch('/third/login/wechat/bind', { method: 'POST', body: JSON.stringify(record) }),
  thirdUnbind: (type: 'WECHAT') => Fetch(path`/third/login/remove/bind/${type}`, { method: 'DELETE' }),
};
