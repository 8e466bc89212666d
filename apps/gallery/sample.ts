import type { ReactNode } from 'react';

/** A component in one of its states, as the gallery shows it. */
export interface Sample {
  title: string;
  view: ReactNode;
}
