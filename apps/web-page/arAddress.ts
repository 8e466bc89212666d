/** The page for trying on shoes, in Chinese and without its footer. All other parameters are kept. */
export function arAddress(address: string): string {
  const [, base = '', query = ''] = /^([^?]*)\??(.*)$/s.exec(address) ?? [];
  const params = query
    .split('&')
    .filter(Boolean)
    .map((pair) => [pair.split('=')[0] ?? '', pair] as const);
  const pairs = new Map([...params, ['lang', 'lang=zh-CN'], ['no-footer', 'no-footer=1']]);
  return `${base}?${[...pairs.values()].join('&')}`;
}
