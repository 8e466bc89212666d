import { Fetch } from '../../core/request/fetch';
import type { Brand as NamedBrand } from '../../tykit/biz/goods/records';

export interface Brand extends NamedBrand {
  logo?: string | null;
}

/** Brands by their initials. Some keys name groups of another kind. */
export type BrandAnswer = { [initial: string]: Brand[] };

export const brandCenterWebapi = {
  /** An empty text finds every brand. */
  getBrands: (likeBrandName: string) =>
    Fetch<BrandAnswer>(`/goods/brandCenter?likeBrandName=${encodeURIComponent(likeBrandName)}`),
};
