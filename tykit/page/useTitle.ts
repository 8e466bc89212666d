/** A phone's screens have no names but those that they show. */
export const useTitle = (_title?: string): void => undefined;
