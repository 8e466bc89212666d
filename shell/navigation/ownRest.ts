import { session } from '~/core/session';
import { ownJson } from '~/core/util/text';

type Params = Record<string, unknown>;

/** What a tab of the browser keeps of a screen, with whose it is: a tab that slept may be woken by somebody else. */
export const withOwner = (rest: Params): string => JSON.stringify({ ...rest, [OWNER]: session.customerId });

/** The same for who is there now: a visitor's goes on with whoever logs in, a customer's is taken up by him alone. */
export function restIn(text: string | null): Params | undefined {
  const { [OWNER]: owner, ...rest } = ownJson<Params>(text) ?? {};
  return owner && owner !== session.customerId ? undefined : rest;
}

const OWNER = 'of customer';
