/** Draws views again when state outside of React changes. `watch` is for `useSyncExternalStore`. */
export function drawing() {
  const views = new Set<() => void>();
  return {
    watch: (draw: () => void) => {
      views.add(draw);
      return () => void views.delete(draw);
    },
    drawAll: () => {
      for (const draw of [...views]) draw();
    },
  };
}
