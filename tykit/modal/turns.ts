import { createContext } from 'react';

/** How long (ms) nothing may open after a modal has closed. Only iPhones need this wait. */
export const GOING = 0;

export const Around = createContext<unknown>(undefined);
export const useTurn = (isWanted: boolean): { isSeen: boolean; inside?: unknown } => ({ isSeen: isWanted });
