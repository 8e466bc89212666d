import type { AccountEvents } from './account';
import type { AddressEvents } from './address';
import type { CardsEvents } from './cards';
import type { CheckoutEvents } from './checkout';
import type { KitEvents } from './kit';
import type { LoginEvents } from './login';
import type { PaymentEvents } from './payment';
import type { RouterEvents } from './router';
import type { ShellEvents } from './shell';

/** Every event of the message bus with its payload (`undefined`: none). Each area names its own. */
export interface Events
  extends RouterEvents,
    ShellEvents,
    LoginEvents,
    KitEvents,
    AddressEvents,
    AccountEvents,
    CardsEvents,
    CheckoutEvents,
    PaymentEvents {}
