/** Leaves the page. */
export const leaveApp = (): void => window.location.replace('about:blank');
