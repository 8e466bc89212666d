import { useEffect, useEffectEvent } from 'react';
import { msg } from '~/core/msg';
import { PopupModal } from '~/tykit/biz/adverts/PopupModal';
import { usePopups } from '~/tykit/biz/adverts/usePopups';

/** The cart's adverts, one at a time. After a login, and when lines were replaced, they begin again. */
export function CartAdvertPopup() {
  const { restart, ...popup } = usePopups('shoppingCart');
  const again = useEffectEvent(restart);
  useEffect(() => msg.on('purchase:refresh', () => again()), []);
  return <PopupModal {...popup} />;
}
