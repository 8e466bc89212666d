import { modelName } from 'expo-device';

/** The device's model, as its maker names it. */
export const deviceModel: string | null = modelName;
