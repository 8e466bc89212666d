const ranges = ['1-49', '50-99', '100-499', '500-999', '1000以上'];

/** The size of a company as the employee-count picker offers it, by its position there. */
export const findBusinessEmployeeNumValue = (code?: number | string | null): string | undefined =>
  ranges.find((_range, key) => String(key) === String(code));
