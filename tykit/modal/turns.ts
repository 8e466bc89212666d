import { createContext } from 'react';

/** How long after a layer has closed nothing may open over the app yet. Only on iPhones layers have to wait for each other. */
export const GOING = 0;

export const Around = createContext<unknown>(undefined);
export const useTurn = (isWanted: boolean): { isSeen: boolean; inside?: unknown } => ({ isSeen: isWanted });
