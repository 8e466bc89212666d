// In a browser the navigator needs no gestures; what needs them loads them itself.
export {};
