/** The host of web pages. It has another name than the mall's server, so that pages have another origin. */
export const pagesOf = ({ headers: { host = 'localhost:4100' } }: { headers: Record<string, string> }): string =>
  `http://${host.replace('localhost', '127.0.0.1')}`;
