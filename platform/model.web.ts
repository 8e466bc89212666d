/** A browser doesn't tell the model of its device. */
export const deviceModel: string | null = null;
