/** Where the servers are when the build does not say: a phone build has to say. */
export const hosts = { server: 'http://localhost:4100', pages: 'http://127.0.0.1:4100' };
