/** Joins region names, from the province down. A name equal to the one before it is left out: Shanghai is province and city. */
export const joinRegion = (names: readonly (string | undefined)[]): string =>
  names.filter((name, at) => name !== names[at - 1]).join('');
