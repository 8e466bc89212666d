import { useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { logout } from '~/tykit/biz/account/loggedIn';
import { Loading } from '~/tykit/page/Loading';
import { isClosing, noteClosing } from './closing';
import { Mark } from './Mark';
import { Button, Heading, Line, Link, Page } from './Page';

const NOTHING_TO_WITHDRAW = 'K070033';
const TOO_LATE = 'K070034';

const goHome = () => msg.emit('router: replace', { routeName: 'Main' });
function leave(): void {
  logout();
  goHome();
}

async function withdraw(): Promise<void> {
  const answer = await ask('GET /logout/cancel');
  if (succeeded(answer)) {
    await noteClosing(false);
    tip('撤销成功');
    return goHome();
  }
  tipFailure(answer);
  if (answer.code === NOTHING_TO_WITHDRAW) goHome();
  if (answer.code === TOO_LATE) leave();
}

/** Confirms that the account will be closed in seven days. Until then the customer can revoke this. */
export default function CancellationSuccess() {
  const [isSure, setSure] = useState(false);
  useEffect(() => {
    const check = async () => ((await isClosing()) ? setSure(true) : goHome());
    void check();
  }, []);
  if (!isSure) return <Loading />;
  return (
    <Page isLast>
      <Mark icon="check" />
      <Heading>您的账号已提交注销申请！</Heading>
      <Line>提交注销申请七天后将自动注销，期间可撤销注销申请</Line>
      <Button text="撤销" onPress={withdraw} />
      <Link text="退出" onPress={leave} />
    </Page>
  );
}
