import type { DistributionGoodsMatterVO, MatterImage } from '~/api/records/distribution';
import { parseJson } from '~/core/util/text';

const OF_THE_MALL = 1;

/** The pictures of a promotional text. The mall's own come as JSON, all others as addresses joined by ",". */
export function imagesOf({ matterType, matter = '' }: DistributionGoodsMatterVO): MatterImage[] {
  if (matterType !== OF_THE_MALL)
    return matter
      .split(',')
      .filter(Boolean)
      .map((imgSrc) => ({ imgSrc }));
  const images = parseJson<MatterImage[]>(matter);
  return Array.isArray(images) ? images.filter(({ imgSrc }) => imgSrc) : [];
}
