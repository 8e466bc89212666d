/** Browsers have these elements themselves. */
export const shapes = {
  svg: 'svg',
  circle: 'circle',
  ellipse: 'ellipse',
  g: 'g',
  line: 'line',
  path: 'path',
  polygon: 'polygon',
  polyline: 'polyline',
  rect: 'rect',
} as const;
