import { ask } from '~/api/ask';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { session } from '~/core/session';
import { logout } from '~/tykit/biz/account/loggedIn';
import { NumberProof } from '~/tykit/biz/account/NumberProof';
import { testProofPhone } from '~/tykit/biz/account/rules';
import { NEW_LOGIN } from '~/tykit/biz/account/SafetyNotes';
import { codeSent } from '~/tykit/biz/account/sendCode';
import { useProof } from '~/tykit/biz/account/useProof';

async function change(customerAccount: string, verifyCode: string): Promise<void> {
  if (!verifyCode) return tip('请填写验证码');
  const { OLD_VERIFY_CODE: oldVerifyCode = '' } = session.proofs;
  await submitOnce({
    what: ['new number', customerAccount],
    send: () => ask('POST /customer/newMobileCode', { body: { oldVerifyCode, customerAccount, verifyCode } }),
    lookUp: () => ask('GET /customer/customerMobile'),
    find: (bound) => bound.customerAccount === customerAccount,
    place: '绑定的手机号',
    route: { routeName: 'UserPhone' },
    done: () => {
      session.proofs = {};
      logout();
      tip('修改绑定手机号成功');
      msg.emit('router: goToNext', { routeName: 'Main' });
    },
  });
}

/** Sets the new phone number for the login. */
export default function UserPhoneSubmit() {
  useProof('OLD_VERIFY_CODE', { routeName: 'UserPhone' });
  return (
    <NumberProof
      title="修改绑定手机号"
      step="提交"
      label="新手机号"
      placeholder="请输入新的手机号"
      testNumber={testProofPhone}
      onSend={(account) =>
        codeSent(ask('POST /customer/newCustomerVerified/:account', { account }), '验证码已发送，请注意查收')
      }
      onStep={change}
      why={NEW_LOGIN}
    />
  );
}
