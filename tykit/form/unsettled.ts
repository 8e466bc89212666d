type Settle = () => void;
let settle: Settle | undefined;

/**
 * The one control that has a change it has not told its owner yet. Whatever is pressed next has it told first, so that
 * nobody goes on with an old count.
 */
export const unsettled = {
  begin(own: Settle): void {
    if (settle !== own) unsettled.end();
    settle = own;
  },
  /** `own`: a key of the control itself, with which the change goes on. */
  end(own?: Settle): void {
    if (!settle || settle === own) return;
    const run = settle;
    settle = undefined;
    run();
  },
};
