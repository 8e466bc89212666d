import { Fetch } from '../../core/request/fetch';
import { path } from '../../core/request/path';
import type { LoginRecord } from '../../tykit/biz/account/records';

interface Binding {
  id: string;
  phone: string;
  verifyCode: string;
  inviteCode: string;
  channel: 'APP';
}

export const wechatLoginWebapi = {
  /** Sends an SMS code, and says whether the number is new to the mall. */
  sendCode: ({ phone, id }: Pick<Binding, 'phone' | 'id'>) =>
    Fetch<{ isRegister?: boolean }>(path`/third/login/bind/sendCode/${phone}/${id}`),
  weChatBind: (record: Binding) =>
    Fetch<LoginRecord>('/third/login/wechat/auth/bind', { method: 'POST', body: JSON.stringify(record) }),
};
