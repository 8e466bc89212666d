/**
 * Settings that a phone's build needs. They are written out because the bundler replaces only the whole
 * `process.env.NAME`.
 */
const named = {
  EXPO_PUBLIC_BFF_HOST: process.env.EXPO_PUBLIC_BFF_HOST,
  EXPO_PUBLIC_VEXO_HOST: process.env.EXPO_PUBLIC_VEXO_HOST,
  EXPO_PUBLIC_RENDER_HOST: process.env.EXPO_PUBLIC_RENDER_HOST,
  EXPO_PUBLIC_UNIVERSAL_LINK: process.env.EXPO_PUBLIC_UNIVERSAL_LINK,
};

/** The servers' addresses. Those written here work only for a phone that runs the app in development. */
export const hosts = {
  server: named.EXPO_PUBLIC_BFF_HOST || 'http://localhost:4100',
  pages: 'http://127.0.0.1:4100',
  /** Names of the missing settings, without which the app can't find all of the mall's servers. */
  missing: __DEV__ ? [] : Object.entries(named).flatMap(([name, address]) => (address ? [] : name)),
};
