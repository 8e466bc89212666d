import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { tip } from '~/core/msg';
import { type ApiResponse, NETWORK_FAILURE } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';

/** A button's action. While a promise that it returns is under way, the button takes no further press. */
export type ClickAction = () => unknown;

interface Guard {
  disabled?: boolean;
  /** The shortest time between two presses, in ms. */
  rest?: number;
}

/** No request takes longer than this (ms). After it the button works again, even if an outside app never answers. */
const PATIENCE = 60_000;

/** Tells the user why a button's action was rejected. Errors of our own code are thrown again, to be noticed. */
export function tellFailure(failure: unknown): void {
  if (failure instanceof Error) throw failure;
  // The request itself has told the server's refusals, but not a missing connection.
  const answer = failure as ApiResponse | undefined;
  if (answer?.message === NETWORK_FAILURE.message && !answer.isTold) tip(answer.message);
}

export const isUnderWay = (action: unknown): action is PromiseLike<unknown> =>
  typeof (action as PromiseLike<unknown> | undefined)?.then === 'function';

/** Runs a button's action, and ignores presses until it has ended. */
export function useClickGuard(onClick: ClickAction, { disabled, rest = 0 }: Guard = {}) {
  const [busy, setBusy] = useState(false);
  const running = useRef(false);
  const last = useRef(Number.NEGATIVE_INFINITY);

  const press = async () => {
    Keyboard.dismiss();
    const since = Date.now() - last.current;
    // Below 0 the phone's clock has been set back.
    if (disabled || running.current || (since >= 0 && since < rest)) return;
    last.current = Date.now();
    running.current = true;
    try {
      const action = onClick();
      if (!isUnderWay(action)) return;
      setBusy(true);
      await inTime(action, PATIENCE);
    } catch (failure) {
      tellFailure(failure);
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { busy, press };
}
