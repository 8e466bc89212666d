/** Phones widen a control's touch area themselves. */
export function Reach(_props: { by?: number }) {
  return null;
}
