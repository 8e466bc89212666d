const names = ['政府机关/事业单位', '国营', '私营', '中外合资', '外资', '其他'];

/** The name of a company's nature, as the company-nature picker offers it. */
export const findBusinessNatureName = (code?: number | string | null): string | undefined => names[Number(code) - 1];
