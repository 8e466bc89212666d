import { useEffect, useEffectEvent } from 'react';
import { msg } from '~/core/msg';
import { PopupModal } from '~/tykit/biz/adverts/PopupModal';
import { usePopups } from '~/tykit/biz/adverts/usePopups';

/** The cart's pop-up adverts, one at a time. They start again after a login and after lines were replaced. */
export function CartAdvertPopup() {
  const { restart, ...popup } = usePopups('shoppingCart');
  const again = useEffectEvent(restart);
  useEffect(() => msg.on('purchase:refresh', () => again()), []);
  return <PopupModal {...popup} />;
}
