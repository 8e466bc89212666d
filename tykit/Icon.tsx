import { createElement, type ElementType } from 'react';
import { type IconName, pictogram } from './icons';
import { look } from './look';
import { shapes } from './shapes';

export type { IconName };

interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  /** Filled with its colour instead of drawn in lines, for instance the heart of a favourite. */
  filled?: boolean;
}

/** The layout defaults of React Native, which an SVG in a browser lacks. */
const laidOut = { position: 'relative', flexShrink: 0 } as const;

export function Icon({ name, size = 20, color = look.ink, filled }: IconProps) {
  const { size: side = 24, node } = pictogram(name);
  const pen = {
    stroke: color,
    strokeWidth: 1.75,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
    fill: filled ? color : 'none',
  } as const;
  return (
    <shapes.svg aria-hidden style={laidOut} width={size} height={size} viewBox={`0 0 ${side} ${side}`} {...pen}>
      {node.map(([shape, measures]) => createElement(shapes[shape] as ElementType, measures))}
    </shapes.svg>
  );
}
