import { ask } from '../../../api/ask';
import { tip } from '../../../core/msg';
import { succeeded, tipFailure } from '../../../core/request/answer';

/**
 * Sends an SMS code, for logging in or for registering, and says how that went. Rejects when no code was sent, so that
 * another one can be asked for at once.
 */
export async function sendCode(phone: string, isLogin: boolean): Promise<void> {
  const answer = await ask(isLogin ? 'POST /login/verification/:phone' : 'POST /checkSmsByRegister/web/modal/:phone', {
    phone,
  });
  if (succeeded(answer)) return tip('验证码已发送');
  tipFailure(answer);
  throw answer;
}
