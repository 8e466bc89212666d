import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { getCacheCity } from './city';

test.each([
  ['浙江省杭州市西湖区', '杭州市'],
  ['北京市朝阳区', '北京市'],
  ['内蒙古自治区锡林郭勒盟多伦县', '锡林郭勒盟'],
  ['云南省普洱市西盟佤族自治县', '普洱市'],
  ['河北省石家庄市同盟路', '石家庄市'],
  ['上海市市辖区浦东新区', '上海市'],
  ['香港特别行政区中西区', '香港特别行政区'],
  ['', undefined],
])('%s', async (address, addrName) => {
  await getCacheCity(address);
  expect(await storage.getJson(cache.CACHE_CURRENT_CITY)).toEqual(addrName ? { addrName } : {});
  expect(await storage.get(cache.CACHE_MAIN_CITY)).toBe(addrName ?? '北京市');
});
