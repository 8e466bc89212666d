import type { PermissionType } from './permissionTypes';

/** A browser asks by itself when something is used, and keeps its settings to itself. */
export const hasPermissions = async (..._permissions: PermissionType[]): Promise<boolean> => true;
export const requestPermission = async (_permission: PermissionType): Promise<boolean> => true;
export function openSettings(): void {}
