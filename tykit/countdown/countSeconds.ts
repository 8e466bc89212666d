/**
 * Calls `onTick` with the whole seconds left, once a second down to 0. It goes by the clock: what passes while the
 * phone sleeps counts too. Returns the function that stops it.
 */
export function countSeconds(seconds: number, onTick: (left: number) => void): () => void {
  const end = Date.now() + seconds * 1_000;
  const timer = setInterval(() => {
    const left = Math.max(0, Math.round((end - Date.now()) / 1_000));
    if (!left) clearInterval(timer);
    onTick(left);
  }, 1_000);
  return () => clearInterval(timer);
}
