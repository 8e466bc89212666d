import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { tip } from '~/core/msg';
import { type ApiResponse, NETWORK_FAILURE } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';

/** A button's action. While a promise that it returns is under way, the button takes no further press. */
export type ClickAction = () => unknown;

interface Guard {
  disabled?: boolean;
  /** Milliseconds between two presses that count. */
  rest?: number;
}

/** No request takes longer; an outside app that never answers must not leave a dead button behind. */
const PATIENCE = 60_000;

/** What a button says when its action was rejected. A fault of our own stays loud. */
export function tellFailure(failure: unknown): void {
  if (failure instanceof Error) throw failure;
  // The server's refusals have been told by the request itself; a missing connection has not.
  const answer = failure as ApiResponse | undefined;
  if (answer?.message === NETWORK_FAILURE.message && !answer.isTold) tip(answer.message);
}

export const isUnderWay = (action: unknown): action is PromiseLike<unknown> =>
  typeof (action as PromiseLike<unknown> | undefined)?.then === 'function';

/** Runs a button's action once at a time. */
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
