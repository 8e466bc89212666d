/** Where web pages are: another host than the mall, though the same machine. */
export const pagesOf = ({ headers: { host = 'localhost:4100' } }: { headers: Record<string, string> }): string =>
  `http://${host.replace('localhost', '127.0.0.1')}`;
