/** A browser doesn't say what it runs on. */
export const deviceModel: string | null = null;
