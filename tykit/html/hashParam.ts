/** The query parameters of a page's path. */
export function getHashParam(path?: string | null): Record<string, string> {
  const [, query = ''] = /\?([^#]*)/.exec(path ?? '') ?? [];
  return Object.fromEntries(new URLSearchParams(query));
}
