import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { PlainRoute } from '~/core/events/router';
import { msg, tip } from '~/core/msg';
import { pause } from '~/core/util/pause';
import { storedLogin } from '~/tykit/biz/account/loggedIn';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

const WARNING = 3_000;
const open = (routeName: PlainRoute) => msg.emit('router: goToNext', { routeName } as never);

/** The account's security settings, and a link to close the account. */
export default function UserSafe() {
  const [account, setAccount] = useState('');
  /** The mall offers the login with WeChat. */
  const [hasWeChat, setHasWeChat] = useState(false);
  useEffect(() => {
    const load = async () => {
      setAccount((await storedLogin())?.accountName ?? '');
      const { context } = await ask('GET /third/login/wechat/status/:channel', { channel: 'APP' });
      setHasWeChat(Boolean(context));
    };
    void load();
  }, []);

  const changeMobile = async () => {
    tip('修改绑定手机将会修改您的登录手机号，请您谨慎操作！');
    await pause(WARNING);
    open('UserPhone');
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="账户安全" />
      <Rows>
        <FormSelect label="支付密码" onPress={() => open('PayPassword')} />
        <FormSelect
          label="手机绑定"
          selected={{ value: account }}
          textStyle={{ color: look.soft }}
          onPress={changeMobile}
        />
        {hasWeChat && <FormSelect label="关联账号" onPress={() => open('LinkedAccount')} />}
        <FormSelect
          label="注销账号"
          selected={{ value: '注销后无法恢复，请谨慎操作' }}
          textStyle={{ color: look.soft }}
          onPress={() => open('UserAccountCancellation')}
        />
      </Rows>
    </View>
  );
}
