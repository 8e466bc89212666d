export interface AccountEvents {
  /** A field of the profile has been edited on its own screen. */
  'userinfo:refresh': undefined;
  /** The profile has been saved, with its picture. */
  'avatar:edit': undefined;
}
