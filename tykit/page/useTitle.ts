/** Only browsers show a title outside of the page. */
export const useTitle = (_title?: string): void => undefined;
