import { ask } from '~/api/ask';
import type {
  GoodsAndStoreResponse,
  GoodsEvaluateImageVO,
  GoodsEvaluateVO,
  OrderLineRequest,
} from '~/api/records/evaluations';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { pictureSize } from '~/tykit/image/pictureSize';
import { look } from '~/tykit/look';
import { platformConst } from '~/tykit/platformConst';
import { type Kind, WRITTEN } from './rules';

/** A picture of a review with its size at full screen width. */
type SizedImage = GoodsEvaluateImageVO & { width: number; height: number };

export interface Loaded {
  /** The goods and the store of the review. */
  base: GoodsAndStoreResponse;
  /** The written review with its pictures. */
  review: GoodsEvaluateVO;
  pictures: readonly SizedImage[];
}

/** Pictures of unknown size are shown as squares. */
async function sized(image: GoodsEvaluateImageVO): Promise<SizedImage> {
  const size = await pictureSize(image.artworkUrl);
  const width = platformConst.screenWidth - 2 * look.edge;
  return { ...image, width, height: size ? (size.height * width) / size.width : width };
}

export async function loadReview(body: OrderLineRequest, kind: Kind): Promise<ApiResponse<Loaded>> {
  const [base, written] = await Promise.all([
    ask('POST /goodsEvaluate/getGoodsAndStore', { body }),
    kind === WRITTEN ? ask('POST /goodsEvaluate/getEvaluate', { body }) : undefined,
  ]);
  if (!succeeded(base)) return { ...base, context: undefined };
  if (written && !succeeded(written)) return { ...written, context: undefined };
  const review = written?.context ?? {};
  const pictures = await Promise.all((review.goodsEvaluateImageVOS ?? []).map(sized));
  return { ...base, context: { base: base.context, review, pictures } };
}
