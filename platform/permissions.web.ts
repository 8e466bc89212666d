import type { PermissionType } from './permissionTypes';

/** A browser asks by itself when a feature is used, and a page can't open its settings. */
export const hasPermissions = async (..._permissions: PermissionType[]): Promise<boolean> => true;
export const requestPermission = async (_permission: PermissionType): Promise<boolean> => true;
export function openSettings(): void {}
