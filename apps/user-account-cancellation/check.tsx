import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { Mark } from './Mark';
import { Button, Heading, Line, Link, Page } from './Page';

async function check(): Promise<void> {
  const answer = await ask('GET /logout/validateTradeAndAccount');
  if (!succeeded(answer)) return tipFailure(answer);
  // Unknown fields of the server count as obstacles, too, and so do empty records and lists.
  if (Object.values(answer.context).some(Boolean)) {
    msg.emit('router: goToNext', { routeName: 'CancellationFailed', param: JSON.stringify(answer.context) });
  } else msg.emit('router: goToNext', { routeName: 'CancellationReason' });
}

/** Explains the conditions for closing an account, and checks them. */
export default function CancellationCheck({ route: { params } }: ScreenProps<'CancellationCheck'>) {
  return (
    <Page>
      <Mark icon="alert" />
      <Heading>{params?.account ?? ''}</Heading>
      <Heading>注销后，将放弃所有资产和权益</Heading>
      <Line>
        很遗憾，我们无法继续为你提供服务，感谢你一直以来的陪伴，注销账号前，我们需要对以下信息进行审核，以保证你的账号安全
      </Line>
      <Line>*账户内无未完成的订单/退单</Line>
      <Line>*余额内金额已全部提现</Line>
      <Line>*授信账户内欠款已结清</Line>
      <Line>*付费会员已到期或已退款</Line>
      <Button text="申请注销" onPress={check} />
      <Link text="暂不注销" onPress={openUserCentre} />
    </Page>
  );
}
