import { createContext } from 'react';

/** Whether what is drawn here is to become a picture itself. Android draws some of the device's pictures only on the screen. */
export const IsCaptured = createContext(false);
