export interface AccountEvents {
  /** A field of the profile has been written on a screen of its own. */
  'userinfo:refresh': undefined;
  /** The profile has been saved, with its picture. */
  'avatar:edit': undefined;
}
