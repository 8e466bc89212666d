type Settle = () => void;
let settle: Settle | undefined;

/**
 * The one control whose latest change its owner doesn't know yet. Any other press reports that change first, so that no
 * action runs with an old count.
 */
export const unsettled = {
  begin(own: Settle): void {
    if (settle !== own) unsettled.end();
    settle = own;
  },
  /** `own`: the pressed key belongs to this control and continues the change, so nothing is reported yet. */
  end(own?: Settle): void {
    if (!settle || settle === own) return;
    const run = settle;
    settle = undefined;
    run();
  },
};
