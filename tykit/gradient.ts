/** A gradient from left to right, to be spread onto a `LinearGradient`. */
export const gradient = (first: string, last: string) => ({
  colors: [first, last] as const,
  start: { x: 0, y: 0.5 },
  end: { x: 1, y: 0.5 },
});

export type Gradient = ReturnType<typeof gradient>;
