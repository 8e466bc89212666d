type Id = string | number | null | undefined;

/** Whether two ids are the same, in whatever form the server has sent them. Two that are missing are the same, too. */
export const isSameId = (one: Id, other: Id): boolean => String(one ?? '') === String(other ?? '');
