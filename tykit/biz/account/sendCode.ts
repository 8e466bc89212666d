import { tip } from '../../../core/msg';
import { succeeded } from '../../../core/request/answer';
import { answerOf } from './answerOf';
import { loginModalWebapi } from './loginModalWebapi';

/**
 * Sends an SMS code, for logging in or for registering, and says how that went. Rejects when no code was sent, so that
 * another one can be asked for at once.
 */
export async function sendCode(phone: string, isLogin: boolean): Promise<void> {
  const answer = await answerOf(loginModalWebapi.sendCode(phone, isLogin));
  tip(succeeded(answer) ? '验证码已发送' : answer.message);
  if (!succeeded(answer)) throw answer;
}
