import { Camera } from 'expo-camera';
import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { Pedometer } from 'expo-sensors';
import { Linking } from 'react-native';
import { photoPermission } from './photoPermission';

export type Permission = 'photos' | 'camera' | 'location' | 'sports' | 'audio';

type Ask = () => Promise<{ granted: boolean }>;

const asks: Record<Permission, { check: Ask; request: Ask }> = {
  photos: photoPermission,
  camera: { check: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
  location: { check: getForegroundPermissionsAsync, request: requestForegroundPermissionsAsync },
  sports: { check: Pedometer.getPermissionsAsync, request: Pedometer.requestPermissionsAsync },
  audio: { check: Camera.getMicrophonePermissionsAsync, request: Camera.requestMicrophonePermissionsAsync },
};

/** Whether all of them have been granted. Nobody is asked. */
export async function hasPermissions(...permissions: Permission[]): Promise<boolean> {
  const answers = await Promise.all(permissions.map((permission) => asks[permission].check()));
  return answers.every(({ granted }) => granted);
}

/** Asks the user, unless it has been granted before. */
export async function requestPermission(permission: Permission): Promise<boolean> {
  return (await asks[permission].request()).granted;
}

/** Opens the app's page in the system's settings. */
export function openSettings(): void {
  void Linking.openSettings();
}
