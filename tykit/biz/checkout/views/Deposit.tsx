import { Relax } from '~/core/state/store';
import { Price } from '~/tykit/biz/price/Price';
import { Text } from '~/tykit/Text';
import type { CheckoutStore } from '../order/store';

/** The deposit that is paid now, for goods that are paid in two parts. */
export const Deposit = Relax<CheckoutStore>()(['deposit'], ({ relaxProps: { deposit } }) => (
  <>
    <Text>定金：</Text>
    {deposit === undefined ? <Text>--</Text> : <Price price={deposit} bigPriceStyle={{ fontSize: 20 }} />}
  </>
));
