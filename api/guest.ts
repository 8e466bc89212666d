import { session } from '../core/session';

/** Visitors have paths of their own, which hold this piece. Asked at each call: a visitor may have logged in. */
export const front = (): '' | '/front' => (session.token ? '' : '/front');
