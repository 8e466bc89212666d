/** What is done on the back key, or nothing: then somebody else is asked. */
export type TakesBack = () => (() => void) | undefined;
