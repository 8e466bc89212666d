import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { alertFailure, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { NumberProof } from '~/tykit/biz/account/NumberProof';
import { codeSent } from '~/tykit/biz/account/sendCode';
import { useBoundMobile } from '~/tykit/biz/account/useBoundMobile';
import { testVerificationCode } from '~/tykit/form/validate';

/** The first step to a pay password: an SMS code. `forget` means that a password exists already. */
export default function PayPassword({ route: { params } }: ScreenProps<'PayPassword'>) {
  const isForgetPassword = Boolean(params?.forget);

  const goOn = async (customerAccount: string, verifyCode: string) => {
    if (!testVerificationCode(verifyCode)) return;
    const answer = await ask('POST /app/validate/code', { body: { customerAccount, verifyCode, isForgetPassword } });
    if (!succeeded(answer)) return alertFailure(answer);
    session.proofs = { PAY_OLD_VERIFY_CODE: verifyCode, CUSTOMER_ID: answer.context };
    msg.emit('router: replace', { routeName: 'PayPasswordNext', forget: isForgetPassword });
  };
  return (
    <NumberProof
      title="手机号验证"
      step="下一步"
      bound={useBoundMobile() ?? ''}
      onSend={(customerAccount) =>
        codeSent(
          ask('POST /app/verify/code', { body: { customerAccount, isForgetPassword } }),
          '验证码已发送，请注意查收！',
        )
      }
      // The login may have expired meanwhile.
      onStep={(...typed) => (session.token ? goOn(...typed) : checkNavigate(() => void goOn(...typed)))}
    />
  );
}
