/** Joins region names, starting with the province. Repeated names are left out: Shanghai is both province and city. */
export const joinRegion = (names: readonly (string | undefined)[]): string =>
  names.filter((name, at) => name !== names[at - 1]).join('');
