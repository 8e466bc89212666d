import { useCartCount } from '~/tykit/biz/cart/useCartCount';
import { CountBadge } from '~/tykit/labels/CountBadge';

export const CartBadge = () => <CountBadge count={useCartCount() ?? 0} style={{ top: -6, left: 16 }} />;
