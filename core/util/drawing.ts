/** For what lies outside of React: views are drawn again when it changes. `watch` is for `useSyncExternalStore`. */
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
