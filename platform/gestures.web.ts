// In a browser the navigator needs no gestures. Components that need them import them themselves.
export {};
