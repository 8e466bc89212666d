import { CountBadge } from '../../tykit/CountBadge';
import { useCartCount } from '../../tykit/useCartCount';

export const CartBadge = () => <CountBadge count={useCartCount()} style={{ top: -6, left: 16 }} />;
