/** Phones draw their alerts themselves. */
export function AlertView() {
  return null;
}
