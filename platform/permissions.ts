import { Camera } from 'expo-camera';
import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { Pedometer } from 'expo-sensors';
import { Linking } from 'react-native';
import type { PermissionType } from './permissionTypes';
import { photoPermission } from './photoPermission';

type Ask = () => Promise<{ granted: boolean }>;

const asks: Record<PermissionType, { check: Ask; request: Ask }> = {
  photos: photoPermission,
  camera: { check: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
  location: { check: getForegroundPermissionsAsync, request: requestForegroundPermissionsAsync },
  sports: { check: Pedometer.getPermissionsAsync, request: Pedometer.requestPermissionsAsync },
  audio: { check: Camera.getMicrophonePermissionsAsync, request: Camera.requestMicrophonePermissionsAsync },
};

/** Whether all of these permissions have been granted. The user is not asked. */
export async function hasPermissions(...permissions: PermissionType[]): Promise<boolean> {
  const answers = await Promise.all(permissions.map((permission) => asks[permission].check()));
  return answers.every(({ granted }) => granted);
}

/** Asks the user, unless the permission has been granted before. */
export async function requestPermission(permission: PermissionType): Promise<boolean> {
  return (await asks[permission].request()).granted;
}

/** Opens the app's page in the system's settings. */
export function openSettings(): void {
  void Linking.openSettings();
}
