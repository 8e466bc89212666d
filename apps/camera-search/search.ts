import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import type { ReadCode } from '~/platform/Camera';
import { resizePhoto } from '~/platform/photos';
import { openGoodsList } from '~/tykit/biz/goods/open';

/** Pixels. The server recognises goods at this width. */
const WIDTH = 800;

type Search = Promise<ApiResponse<{ goodsIds?: string[] }>>;

export async function searchPicture(uri: string): Search {
  const photo = await resizePhoto(uri, WIDTH).catch(() => undefined);
  if (!photo) return { code: 'unreadable', message: '无法读取这张图片，请换一张' };
  return ask('POST /aliimage/seachimage', { body: { image: photo.base64 } });
}

export const searchCode = ({ data: barcode, type: format }: ReadCode): Search =>
  ask('POST /aliimage/barcode', { body: { barcode, format } });

/** Opens the list of the goods that were found, or says that there are none. */
export function show(answer: Awaited<Search>): void {
  if (!succeeded(answer)) return tipFailure(answer);
  const { goodsIds: searchIdList = [] } = answer.context;
  if (searchIdList.length) openGoodsList({ searchIdList });
  else tip('没有找到相关商品');
}
