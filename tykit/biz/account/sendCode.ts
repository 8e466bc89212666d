import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';

/** Tells the user whether an SMS code was sent. Rejects if it was not, so that another can be requested at once. */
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
