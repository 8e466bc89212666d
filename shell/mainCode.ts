/**
 * Brings the app's code without running it: modules read the theme when they first run, so this waits for the colours,
 * while the code can be on its way before they are known.
 */
export const openMain = () => (require('./MainApp') as typeof import('./MainApp')).default;
