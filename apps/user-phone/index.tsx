import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { NumberProof } from '~/tykit/biz/account/NumberProof';
import { NEW_LOGIN } from '~/tykit/biz/account/SafetyNotes';
import { codeSent } from '~/tykit/biz/account/sendCode';
import { useBoundMobile } from '~/tykit/biz/account/useBoundMobile';

async function prove(customerAccount: string, verifyCode: string): Promise<void> {
  if (!verifyCode) return tip('请填写验证码');
  const answer = await ask('POST /customer/oldMobileCode', { body: { customerAccount, verifyCode } });
  if (!succeeded(answer)) return tipFailure(answer);
  session.proofs = { OLD_VERIFY_CODE: answer.context };
  msg.emit('router: goToNext', { routeName: 'UserPhoneSubmit' });
}

/** Proves the present phone number before it is replaced. */
export default function UserPhone() {
  return (
    <NumberProof
      title="手机号验证"
      step="下一步"
      bound={useBoundMobile() ?? ''}
      onSend={(account) =>
        codeSent(ask('POST /customer/customerVerified/:account', { account }), '验证码已发送，请注意查收')
      }
      onStep={prove}
      why={NEW_LOGIN}
    />
  );
}
