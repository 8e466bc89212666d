import type { StoreCustomerFollowVO } from '~/api/records/stores';
import { held, type Mall, picture } from '../mall';

export interface Shop {
  storeId: number;
  storeName: string;
  storeLogo: string;
  storeSign: string;
  /** 0: the platform's own store. */
  companyType: 0 | 1;
  /** 1 JD supply, 3 Huawei supply, 0 another outside source; absent for the mall's own goods. */
  thirdPlatformType?: 0 | 1 | 3;
  /** The store's contract has ended. */
  closed?: true;
  phone: string;
  address: { provinceId: number; cityId: number; areaId: number; detail: string };
}

const places = [
  { provinceId: 330000, cityId: 330100, areaId: 330106, detail: '文三路90号' },
  { provinceId: 440000, cityId: 440300, areaId: 440305, detail: '科苑南路18号' },
  { provinceId: 310000, cityId: 310100, areaId: 310115, detail: '张江路368号' },
  { provinceId: 510000, cityId: 510100, areaId: 510107, detail: '天府大道27号' },
] as const;
const shop = (storeId: number, storeName: string, logo: string, more: Partial<Shop> = {}): Shop => ({
  storeId,
  storeName,
  storeLogo: picture(logo),
  storeSign: picture(logo),
  companyType: 1,
  phone: `0571-8800${storeId}`,
  address: places[storeId % 4] ?? places[0],
  ...more,
});

export const own = shop(1000, '福利商城自营', '🎁', { companyType: 0 });
export const outside = shop(1001, '云仓直供', '📦', { thirdPlatformType: 1 });
export const partner = shop(1002, '智选供应链', '🚚', { thirdPlatformType: 0 });
export const closed = shop(1003, '竹里馆手作', '🏮', { closed: true });
/** A department's own shop, named after its first brand. */
export const flagship = (number: number, brandName: string, logo: string): Shop =>
  shop(1100 + number, `${brandName}旗舰店`, logo);

/** Ids of stores that are closed for a while. */
const paused = held(() => new Set<number>());
export const pauseShop = (mall: Mall, storeId: number): void => void paused(mall).add(storeId);

/** Whether the store is open now. */
export const isSelling = (mall: Mall, { storeId, closed }: Shop): boolean => !closed && !paused(mall).has(storeId);

export function shopRecord(shop: Shop): StoreCustomerFollowVO {
  const record = {
    storeId: shop.storeId,
    storeName: shop.storeName,
    storeLogo: shop.storeLogo,
    storeSign: shop.storeSign,
    companyType: shop.companyType,
    companyInfoId: shop.storeId,
    supplierName: shop.storeName,
    supplierContactPhone: shop.phone,
    contactMobile: shop.phone,
    provinceId: shop.address.provinceId,
    cityId: shop.address.cityId,
    areaId: shop.address.areaId,
    addressDetail: shop.address.detail,
    storeState: shop.closed ? 1 : 0,
    storeClosedReason: shop.closed ? '签约已到期' : '',
    /** 0: open. */
    storeResponseState: shop.closed ? 1 : 0,
    auditState: 1,
    delFlag: 0,
  };
  return record;
}
