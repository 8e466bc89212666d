export type Permission = 'photos' | 'camera' | 'location' | 'sports' | 'audio';

/** A browser asks by itself when something is used, and keeps its settings to itself. */
export const hasPermissions = async (..._permissions: Permission[]): Promise<boolean> => true;
export const requestPermission = async (_permission: Permission): Promise<boolean> => true;
export function openSettings(): void {}
