import type { DrawDetailVO } from '~/api/records/games';

interface Page {
  host: string;
  state: number;
  platform: string;
  token: string;
}

/** A comma would shift all names after it. */
const item = (text = '') => text.replaceAll(',', '，');

/** The wheel's page: how the activity stands, the names and the pictures of its prizes, and who draws. */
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
