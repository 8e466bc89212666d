/** Takes anything, does nothing. */
export const noop = (..._args: any[]): any => undefined;
