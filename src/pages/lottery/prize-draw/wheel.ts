import type { DrawDetailVO } from '~/api/records/games';

interface Page {
  host: string;
  state: number;
  platform: string;
  token: string;
}

/** Names are joined by commas, so a comma inside a name would shift all later ones. */
const item = (text = '') => text.replaceAll(',', '，');

/** The address of the wheel's page, with the draw's state, the prizes and the buyer's token. */
export function wheelAddress(detail: DrawDetailVO, { host, state, platform, token }: Page): string {
  const { drawType = null, consumePoints = null, prizeVOList = [] } = detail;
  const query = {
    drawProgram: [state, drawType, consumePoints, platform].map(String).join(','),
    drawText: prizeVOList.map(({ prizeName }) => item(prizeName)).join(','),
    drawSrc: prizeVOList.map(({ prizeUrl = '' }) => prizeUrl).join(','),
    token,
  };
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `${host}/prize-draw?${pairs.join('&')}`;
}
