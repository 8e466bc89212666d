export interface MiniProgram {
  appletId: string;
  /** The server that hosts it. */
  apiServer: string;
  /** The buyer's login token. */
  token: string;
}
