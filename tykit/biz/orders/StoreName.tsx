import type { TradeVO } from '~/api/records/trade';
import { cards } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { SelfSalesLabel } from '../labels/SelfSalesLabel';
import { _goStore } from './open';

/** The store that has sold an order. A tap opens it. */
export const StoreName = ({ supplier }: Pick<TradeVO, 'supplier'>) => (
  <Tap
    label={supplier?.storeName ?? '店铺'}
    reach={8}
    onPress={() => _goStore(supplier?.storeId)}
    style={[cards.line, { flex: 1, gap: 2 }]}
  >
    {supplier?.isSelf && <SelfSalesLabel />}
    <Text numberOfLines={1} style={{ flexShrink: 1, fontWeight: '500' }}>
      {supplier?.storeName}
    </Text>
    <Icon name="next" size={12} color={look.soft} />
  </Tap>
);
