/** Where the servers are when the build does not say: a phone that is not being developed for has to be told. */
export const hosts = {
  server: 'http://localhost:4100',
  pages: 'http://127.0.0.1:4100',
  areMissing: !__DEV__ && !process.env.EXPO_PUBLIC_BFF_HOST,
};
