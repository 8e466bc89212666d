import { Relax } from '~/core/state/store';
import { Trades } from '~/tykit/biz/orders/list/Trades';
import type { OrderListStore } from '../store';

export const Orders = Relax<OrderListStore>()(
  ['rules', 'operate', 'handleReceiveChildren', 'updateZtCode'],
  ({ relaxProps: { rules, operate, handleReceiveChildren, updateZtCode } }) => (
    <Trades rules={rules} onOperation={operate} onMore={handleReceiveChildren} onShow={updateZtCode} />
  ),
);
