import { succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';
import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';

interface Service {
  serviceName: string;
  serviceStatus: boolean;
}

/** Services that the platform adds to a mall when they are paid for. */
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

/** The server is asked once: the device keeps the list for good. */
export async function fetchAllVAS(): Promise<Service[] | null> {
  const kept = await storage.getJson<Service[]>(cache.VALUE_ADDED_SERVICES);
  if (kept) return kept;
  const answer = await Fetch<{ services?: Service[] }>('/vas/setting/list').catch(() => undefined);
  const services = answer && succeeded(answer) && answer.context?.services;
  if (!services) return null;
  await storage.setJson(cache.VALUE_ADDED_SERVICES, services);
  return services;
}

export async function fetchVASStatus(name: string): Promise<boolean> {
  const services = await fetchAllVAS();
  return services?.find(({ serviceName }) => serviceName === name)?.serviceStatus ?? false;
}

export const checkIepAuth = () => fetchVASStatus(VASConst.IEP);
export const checkRecommendAuth = () => fetchVASStatus(VASConst.RECOMMEND);

/** This mall has no enterprise information of its own. */
export const fetchIepInfo = async () => ({ isIepAuth: false, iepInfo: {} });

export const VAS = { fetchAllVAS, fetchVASStatus, checkIepAuth, checkRecommendAuth, fetchIepInfo };
