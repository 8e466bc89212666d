import { Relax } from '~/core/state/store';
import { ConsigneeCard } from '~/tykit/biz/orders/ConsigneeCard';
import { textsQL } from '../state';
import type { OrderDetailStore } from '../store';

export const ConsigneeInfo = Relax<OrderDetailStore>()({ texts: textsQL }, ({ relaxProps: { texts } }) => (
  <ConsigneeCard address={texts.buyerAddress()} name={texts.buyerName()} phone={texts.buyerPhone()} />
));
