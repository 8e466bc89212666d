/** Permissions that the system grants an app only with the user's consent. */
export type PermissionType = 'photos' | 'camera' | 'location' | 'sports' | 'audio';
