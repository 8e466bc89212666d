const { protocol, hostname, port, origin } = window.location;

/**
 * A browser build that names no server talks to the one it came from. The mall's web pages answer there too,
 * under the machine's other name, because they must not share the app's origin.
 */
export const hosts = {
  server: process.env.EXPO_PUBLIC_BFF_HOST || origin,
  missing: [] as string[],
  pages: `${protocol}//${hostname === 'localhost' ? '127.0.0.1' : hostname}${port && `:${port}`}`,
};
