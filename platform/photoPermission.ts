import { getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library/legacy';

/** The iPhone's photo library. */
export const photoPermission = { check: () => getPermissionsAsync(), request: () => requestPermissionsAsync() };
