/** What a phone's build has to be told. The names are written out: only so does the bundler put the values in their place. */
const named = {
  EXPO_PUBLIC_BFF_HOST: process.env.EXPO_PUBLIC_BFF_HOST,
  EXPO_PUBLIC_VEXO_HOST: process.env.EXPO_PUBLIC_VEXO_HOST,
  EXPO_PUBLIC_RENDER_HOST: process.env.EXPO_PUBLIC_RENDER_HOST,
  EXPO_PUBLIC_UNIVERSAL_LINK: process.env.EXPO_PUBLIC_UNIVERSAL_LINK,
};

/** Where the servers are when the build does not say: only a phone that is being developed for finds them there. */
export const hosts = {
  server: 'http://localhost:4100',
  pages: 'http://127.0.0.1:4100',
  /** The settings without which the app can't find all of the mall. */
  missing: __DEV__ ? [] : Object.entries(named).flatMap(([name, address]) => (address ? [] : name)),
};
