import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';

/** Says how the sending of an SMS code went. Rejects when none was sent, so that another one can be asked for at once. */
export async function codeSent(sending: Promise<ApiResponse>, text: string): Promise<void> {
  const answer = await sending;
  if (succeeded(answer)) return tip(text);
  tipFailure(answer);
  throw { ...answer, isTold: true };
}

/** Sends an SMS code, for logging in or for registering. */
export const sendCode = (phone: string, isLogin: boolean): Promise<void> =>
  codeSent(
    ask(isLogin ? 'POST /login/verification/:phone' : 'POST /checkSmsByRegister/web/modal/:phone', { phone }),
    '验证码已发送',
  );
