/** A gradient from left to right, to be spread onto a `LinearGradient`. */
export const gradient = (...colors: [string, string, ...string[]]) => ({
  colors,
  start: { x: 0, y: 0.5 },
  end: { x: 1, y: 0.5 },
});

export type Gradient = ReturnType<typeof gradient>;
