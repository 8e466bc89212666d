import type { ClosingObstacles } from '~/api/records/account';
import type { ScreenProps } from '~/core/routes';
import { parseJson } from '~/core/util/text';
import { Mark } from './Mark';
import { Heading, Line, Page } from './Page';

/** The reasons why an account can't be closed. */
export default function CancellationFailed({ route: { params } }: ScreenProps<'CancellationFailed'>) {
  const obstacles = parseJson<ClosingObstacles>(params?.param) ?? {};
  const { count, pointCount, hasBalance, hasCreditArrears, payMemberActive } = obstacles;
  return (
    <Page>
      <Mark icon="alert" />
      <Heading>抱歉，由于以下原因，账号无法注销</Heading>
      {count ? <Line>{`*有${count}条未完成或未过售后期的订单/退单`}</Line> : null}
      {pointCount ? <Line>{`*有${pointCount}条未完成的积分订单`}</Line> : null}
      {hasBalance && <Line>*余额内有资金未提现</Line>}
      {hasCreditArrears && <Line>*授信有欠款尚未结清</Line>}
      {payMemberActive && <Line>*付费会员仍在有效期内</Line>}
    </Page>
  );
}
