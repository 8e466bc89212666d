import { ask } from '~/api/ask';
import type { AddedService } from '~/api/records/system';
import { succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';

/** Paid services of the platform that a mall can have. */
export const VASConst = {
  /** Enterprise purchasing. */
  IEP: 'vas_iep_setting',
  CRM: 'vas_crm_setting',
  SAAS: 'vas_saas_setting',
  /** Intelligent recommendation. */
  RECOMMEND: 'vas_recommend_setting',
  /** Store delivery. */
  O2O: 'vas_o2o_setting',
} as const;

/** Checked before storing: an unreadable list would be kept for good. */
const isList = (services: unknown): services is AddedService[] =>
  Array.isArray(services) && services.every((service) => typeof service?.serviceName === 'string');

/** The mall's services. They are requested once, and then stored on the device for good. */
export async function fetchAllVAS(): Promise<AddedService[] | null> {
  const list = await storage.getJson(cache.VALUE_ADDED_SERVICES);
  if (isList(list)) return list;
  const answer = await ask('GET /vas/setting/list');
  const services = succeeded(answer) && answer.context.services;
  if (!isList(services)) return null;
  await storage.setJson(cache.VALUE_ADDED_SERVICES, services);
  return services;
}

export async function fetchVASStatus(name: string): Promise<boolean> {
  const services = await fetchAllVAS();
  return services?.find(({ serviceName }) => serviceName === name)?.serviceStatus ?? false;
}

export const checkIepAuth = () => fetchVASStatus(VASConst.IEP);

/** Whether the buyer wants personal recommendations. The default is yes. */
export const wantsRecommendations = async (): Promise<boolean> =>
  (await storage.get(cache.RECOMMEND_SETTING).catch(() => null)) !== '0';

export const checkRecommendAuth = async (): Promise<boolean> =>
  (await wantsRecommendations()) && fetchVASStatus(VASConst.RECOMMEND);

/** This mall has no enterprise information of its own. */
export const fetchIepInfo = async () => ({ isIepAuth: false, iepInfo: {} });

export const VAS = { fetchAllVAS, fetchVASStatus, checkIepAuth, checkRecommendAuth, fetchIepInfo };
