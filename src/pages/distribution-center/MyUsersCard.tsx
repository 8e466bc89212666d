import type { CountInviteCustomerResponse } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { Card, Figure, More, Row } from '~/tykit/page/Card';

const open = (params: RouteParams['MyCustomer'] = {}) =>
  msg.emit('router: goToNext', { routeName: 'MyCustomer', ...params });

/** How many people the distributor has brought, and how many buy through him. */
export const MyUsersCard = ({ inviteNum, validInviteNum, myCustomerNum }: CountInviteCustomerResponse) => (
  <Card title="我的用户" right={<More text="全部用户" onPress={() => open()} />}>
    <Row>
      <Figure text="邀新人数" value={String(inviteNum ?? 0)} perRow={3} onPress={() => open({ tab: '1' })} />
      <Figure text="有效邀新" value={String(validInviteNum ?? 0)} perRow={3} onPress={() => open({ tab: '2' })} />
      <Figure text="我的顾客" value={String(myCustomerNum ?? 0)} perRow={3} onPress={() => open({ tab: '3' })} />
    </Row>
  </Card>
);
