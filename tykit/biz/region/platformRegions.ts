import { ask } from '~/api/ask';
import type { RegionsResponse } from '~/api/records/regions';
import { type ApiResponse, succeeded } from '~/core/request/answer';

export type { Region } from '~/api/records/regions';

/** Loads a list of regions. It rejects on a failure, which the picker then shows. */
async function regionsIn(request: Promise<ApiResponse<RegionsResponse | undefined>>) {
  const answer = await request;
  if (!succeeded(answer)) throw new Error(answer.message);
  const { context } = answer;
  return Array.isArray(context) ? context : (context?.platformAddressVOList ?? []);
}

export const getProvince = () => regionsIn(ask('GET /platformaddress/province'));
export const getCity = (addrId: string) => regionsIn(ask('GET /platformaddress/city/:addrId', { addrId }));
export const getDistrict = (addrId: string) => regionsIn(ask('GET /platformaddress/district/:addrId', { addrId }));
export const getStreet = (addrId: string) => regionsIn(ask('GET /platformaddress/street/:addrId', { addrId }));
