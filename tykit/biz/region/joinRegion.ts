/** The names of a region as one text, from the province down. A municipality's only city has its name, which stands there once. */
export const joinRegion = (names: readonly (string | undefined)[]): string =>
  names.filter((name, at) => name !== names[at - 1]).join('');
