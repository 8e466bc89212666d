import { config } from '~/core/config';
import { sha256 } from '~/core/util/digest';

/**
 * What every request carries instead of a password. Nobody has told us the server's own form: this is our choice
 * (`api/records/unconfirmed.ts`).
 */
export const passwordDigest = (password: string): string => sha256(config.PASSWORD_SALT + password);
