import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { backToLogin } from '~/tykit/biz/account/backToLogin';
import { SubmittedNotice } from '~/tykit/biz/account/ReviewNotice';
import { TYkit } from '~/tykit/biz/TYkit';
import { countSeconds } from '~/tykit/countdown/countSeconds';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

const STAY = 5;

/** Confirms that an enterprise has submitted its information, and then returns to the login. */
export default function ImproveResult() {
  const [seconds, setSeconds] = useState(STAY);
  useEffect(() => {
    // Without an account's token no information was submitted: the screen was opened by a link.
    if (!session.accountToken || session.token) return msg.emit('router: goToNext', { routeName: 'Main' });
    return countSeconds(STAY, (left) => {
      setSeconds(left);
      if (left) return;
      TYkit.logout();
      backToLogin();
    });
  }, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header title="账户信息提交" />
      <SubmittedNotice minutes={seconds} />
    </View>
  );
}
