import { session } from '../core/session';

/** The part that the paths of visitors' requests have. Looked up at each call, since a visitor may have logged in. */
export const front = (): '' | '/front' => (session.token ? '' : '/front');
