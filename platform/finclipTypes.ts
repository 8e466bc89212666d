export interface MiniProgram {
  appletId: string;
  /** The server that has it. */
  apiServer: string;
  /** The buyer's login. */
  token: string;
}
