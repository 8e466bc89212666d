import type { CountInviteCustomerResponse } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { figure } from '~/core/util/format';
import { Card, Figure, More, Row } from '~/tykit/page/Card';

const open = (params: RouteParams['MyCustomer'] = {}) =>
  msg.emit('router: goToNext', { routeName: 'MyCustomer', ...params });

const groups = [
  ['邀新人数', 'inviteNum', '1'],
  ['有效邀新', 'validInviteNum', '2'],
  ['我的顾客', 'myCustomerNum', '3'],
] as const;

/** How many customers the distributor has invited, and how many have bought through him. */
export const MyUsersCard = ({ counts }: { counts?: CountInviteCustomerResponse }) => (
  <Card title="我的用户" right={<More text="全部用户" onPress={() => open()} />}>
    <Row>
      {groups.map(([text, count, tab]) => (
        <Figure
          key={tab}
          text={text}
          value={String(figure(counts, (known) => known[count] ?? 0))}
          perRow={3}
          onPress={() => open({ tab })}
        />
      ))}
    </Row>
  </Card>
);
