import type { WishListVO, WishRequest } from '~/api/records/help';
import { ValidConst } from '~/tykit/form/validConst';

/** The entries in the form. */
export interface Typed {
  wishGoodsName: string;
  expectPrice: string;
  wishGoodsBrand: string;
  platformType?: number;
  wishGoodsUrl: string;
  albums: readonly string[];
  wishGoodsDetail: string;
}

export const formOf = (wish: Partial<WishListVO>): Typed => ({
  wishGoodsName: wish.wishGoodsName ?? '',
  expectPrice: wish.expectPrice === undefined ? '' : String(wish.expectPrice),
  wishGoodsBrand: wish.wishGoodsBrand ?? '',
  platformType: wish.platformType ?? 0,
  wishGoodsUrl: wish.wishGoodsUrl ?? '',
  albums: wish.imageList ?? [],
  wishGoodsDetail: wish.wishGoodsDetail ?? '',
});

/** The first error in the form; undefined if it can be sent. */
export function faultOf({ wishGoodsName, platformType, wishGoodsUrl, expectPrice }: Typed): string | undefined {
  if (!wishGoodsName.trim()) return '请输入商品名称';
  if (platformType === undefined) return '请选择所在平台';
  if (!wishGoodsUrl.trim()) return '请输入商品链接';
  if (!wishGoodsUrl.includes('https://')) return '请输入正确的京东商城链接，获取方式请查看“如何获取商品链接“';
  return expectPrice && !ValidConst.zeroPrice.test(expectPrice) ? '请输入正确的预期价格' : undefined;
}

export const requestOf = ({ albums, expectPrice, platformType = 0, ...typed }: Typed): WishRequest => ({
  ...typed,
  platformType,
  imageList: albums,
  expectPrice: expectPrice ? Number(expectPrice) : null,
});
