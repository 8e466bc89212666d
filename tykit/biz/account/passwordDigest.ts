import { config } from '~/core/config';
import { sha256 } from '~/core/util/digest';

/**
 * The hash that requests carry instead of a password. The server's own scheme is unknown to us: this one is our choice
 * (`docs/server-questions.md`).
 */
export const passwordDigest = (password: string): string => sha256(config.PASSWORD_SALT + password);
