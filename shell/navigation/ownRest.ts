import { session } from '~/core/session';
import { ownJson } from '~/core/util/text';

type Params = Record<string, unknown>;

/** A screen's stored parameters with their owner: another user may be logged in when the tab is used again. */
export const withOwner = (rest: Params): string => JSON.stringify({ ...rest, [OWNER]: session.customerId });

/** Reads stored parameters. A visitor's stay valid after a login, a customer's are for that customer only. */
export function restIn(text: string | null): Params | undefined {
  const { [OWNER]: owner, ...rest } = ownJson<Params>(text) ?? {};
  return owner && owner !== session.customerId ? undefined : rest;
}

const OWNER = 'of customer';
