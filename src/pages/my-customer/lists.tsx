import type { ComponentType } from 'react';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { FriendRow, InvitedRow } from '~/tykit/biz/share/FriendRow';
import { TyListView } from '~/tykit/list/TyListView';
import { TYEmpty } from '~/tykit/page/TYEmpty';

interface ListProps {
  /** Called with the number of customers. */
  onTotal: (total: number) => void;
}

const common = (tab: string, { onTotal }: ListProps, nobody: string) => ({
  params: { tab },
  dataPropsName: 'context.content' as const,
  isOrder: true,
  loadingStyle: { flex: 1 },
  onDataReached: (answer: ApiResponse<{ totalElements?: number }>) =>
    succeeded(answer) && onTotal(answer.context.totalElements ?? 0),
  renderEmpty: () => <TYEmpty emptyImg="person" desc={nobody} marginTop={320} />,
});

const Invited = (props: ListProps) => (
  <TyListView
    {...common('1', props, '您还没有邀请好友哦')}
    url="/customer/page-invite-customer"
    keyProps="recordId"
    renderRow={(row) => <InvitedRow row={row} />}
  />
);
const BuyingFriends = (props: ListProps) => (
  <TyListView
    {...common('2', props, '您还没有有效邀新哦')}
    url="/customer/page-valid-invite-customer"
    keyProps="recordId"
    renderRow={(row) => <InvitedRow row={row} />}
  />
);
const Buyers = (props: ListProps) => (
  <TyListView
    {...common('3', props, '您还没有顾客哦')}
    url="/customer/page-my-customer"
    keyProps="customerId"
    renderRow={({ headImg, customerName, orderNum, amount, firstOrderTime }) => (
      <FriendRow
        face={headImg}
        name={customerName}
        orderNum={orderNum}
        amount={amount}
        timeName="首单时间"
        time={firstOrderTime}
      />
    )}
  />
);

/** The list of each tab. */
export const lists: Record<NonNullable<RouteParams['MyCustomer']['tab']>, ComponentType<ListProps>> = {
  1: Invited,
  2: BuyingFriends,
  3: Buyers,
};
