import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { OrderTabs } from '~/tykit/biz/orders/list/OrderTabs';
import type { TabKey } from '~/tykit/biz/orders/list/store';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import type { OrderListStore } from '../store';

const tabs: readonly (readonly [label: string, key: TabKey])[] = [
  ['全部订单', ''],
  ['待付款', 'payState-NOT_PAID'],
  ['待发货', 'flowState-AUDIT'],
  ['待收货', 'flowState-DELIVERED'],
  ['待评价', 'flowState-COMPLETED'],
];

/** The tabs of the order list. Reviews open another screen, and the last button a menu of further lists. */
export const TabBar = Relax<OrderListStore>()(
  ['showCateMask', 'tapTab', 'changeCateMask', { active: 'key' }],
  ({ relaxProps: { active, showCateMask, tapTab, changeCateMask } }) => {
    const press = (key: TabKey) =>
      key === 'flowState-COMPLETED' ? msg.emit('router: goToNext', { routeName: 'EvaluateCenter' }) : tapTab(key);
    return (
      <OrderTabs tabs={tabs} active={active} onPress={press}>
        <Tap label="其他订单" onPress={changeCateMask} reach={12} style={{ justifyContent: 'center' }}>
          <Icon
            name={showCateMask ? 'up' : 'down'}
            size={16}
            color={showCateMask ? theme.getThemeColor() : look.soft}
          />
        </Tap>
      </OrderTabs>
    );
  },
);
