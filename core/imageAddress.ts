import { config } from './config';

/** A picture's whole address. The server names its own pictures by their path alone. */
export function imageAddress(address?: string | null): string | undefined {
  if (!address) return undefined;
  return /^(https?:|data:|file:|blob:|content:|\/\/)/.test(address) ? address : `${config.IMAGE_SERVER}${address}`;
}
