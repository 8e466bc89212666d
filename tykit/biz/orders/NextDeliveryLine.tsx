import type { TradeVO } from '~/api/records/trade';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { nextDelivery } from './states';

interface NextDeliveryLineProps {
  order: Partial<TradeVO>;
  /** On a coloured ground everything has one colour. */
  color?: string;
}

/** When the next part of a periodic purchase comes. */
export function NextDeliveryLine({ order, color }: NextDeliveryLineProps) {
  const next = nextDelivery(order);
  if (!next) return null;
  return (
    <Text style={{ fontSize: 12, color: color ?? look.soft }}>
      下次(第{next.period}期){' '}
      <Text style={{ fontSize: 12, color: color ?? theme.getThemeColor() }}>{`${next.date}(周${next.weekday}) `}</Text>
      送达
    </Text>
  );
}
