/** What the system lets an app do only once its user has agreed. */
export type PermissionType = 'photos' | 'camera' | 'location' | 'sports' | 'audio';
