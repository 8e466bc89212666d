import type { TradeVO } from '~/api/records/trade';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { nextDelivery } from './states';

interface NextDeliveryLineProps {
  order: Partial<TradeVO>;
  /** One colour for the whole text, for use on a coloured background. */
  color?: string;
}

/** The date of the next delivery of a periodic purchase. */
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
