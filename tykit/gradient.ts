/** Runs from left to right at mid height. Spread onto the linear-gradient view. */
export const gradient = (first: string, last: string) => ({
  colors: [first, last] as const,
  start: { x: 0, y: 0.5 },
  end: { x: 1, y: 0.5 },
});

export type Gradient = ReturnType<typeof gradient>;
