import { createContext } from 'react';

/** Whether the views below will be captured as a picture. On Android some native pictures are missing in captures. */
export const IsCaptured = createContext(false);
