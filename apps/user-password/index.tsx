import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { takeAwaited } from '~/tykit/biz/account/goOn';
import { NumberProof } from '~/tykit/biz/account/NumberProof';
import { testProofPhone } from '~/tykit/biz/account/rules';
import { codeSent } from '~/tykit/biz/account/sendCode';
import { useBoundMobile } from '~/tykit/biz/account/useBoundMobile';

/** The first step to a new login password, for customers who are logged in and for those who have forgotten theirs. */
export default function UserPassword({ route: { params } }: ScreenProps<'UserPassword'>) {
  const bound = useBoundMobile();
  const isForgetPassword = bound === undefined;

  const goBack = () => {
    msg.emit('router: back');
    if (!params?.fromSetting) msg.emit('loginModal:toggleVisible', { callBack: takeAwaited() });
  };
  const goOn = async (customerAccount: string, verifyCode: string) => {
    if (!verifyCode) return tip('请填写验证码');
    const answer = await ask('POST /validateSmsByForgot', { body: { customerAccount, verifyCode, isForgetPassword } });
    if (!succeeded(answer)) return tipFailure(answer);
    session.proofs = { FORGET_CODE: verifyCode, CUSTOMER_ID: answer.context };
    msg.emit('router: goToNext', { routeName: 'UserPasswordSubmit' });
  };
  return (
    <NumberProof
      title="手机号验证"
      step="下一步"
      onBack={goBack}
      bound={bound}
      placeholder="请输入您的手机号码"
      testNumber={testProofPhone}
      onSend={(customerAccount) =>
        codeSent(
          ask('POST /checkSmsByForgot', { body: { customerAccount, isForgetPassword } }),
          '验证码已发送，请注意查收！',
        )
      }
      onStep={goOn}
    />
  );
}
