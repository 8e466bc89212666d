/** The page on which shoes are tried on, in Chinese and without a footer of its own. All else in its address stays. */
export function arAddress(address: string): string {
  const [, base = '', query = ''] = /^([^?]*)\??(.*)$/s.exec(address) ?? [];
  const named = query
    .split('&')
    .filter(Boolean)
    .map((pair) => [pair.split('=')[0] ?? '', pair] as const);
  const pairs = new Map([...named, ['lang', 'lang=zh-CN'], ['no-footer', 'no-footer=1']]);
  return `${base}?${[...pairs.values()].join('&')}`;
}
