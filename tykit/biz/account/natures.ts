/** The natures that a company can have. */
export const natures = ['政府机关/事业单位', '国营', '私营', '中外合资', '外资', '其他'].map((label, at) => ({
  value: at + 1,
  label,
}));

export const findBusinessNatureName = (code?: number | string | null): string | undefined =>
  natures.find(({ value }) => String(value) === String(code))?.label;
