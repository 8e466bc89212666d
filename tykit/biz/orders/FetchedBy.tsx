import type { TextProps } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { safeMobile } from '~/core/util/text';
import { Text } from '~/tykit/Text';

/** The person who picks up an order. */
export const FetchedBy = ({ consignee, style }: Pick<TradeVO, 'consignee'> & Pick<TextProps, 'style'>) => (
  <Text numberOfLines={1} style={style}>
    取货人：{consignee?.name} {safeMobile(consignee?.phone ?? '')}
  </Text>
);
