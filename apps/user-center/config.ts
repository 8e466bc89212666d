import type { PersonalConfig, ServiceEntry } from '~/api/records/userCentre';
import { parseJson } from '~/core/util/text';

const builtIn = (key: string, text: string, id: number): ServiceEntry => ({
  ...{ key, img: key, text, id },
  type: 'system',
  checked: true,
});
const addresses = () => builtIn('shouhuo', '收货地址 ', Math.floor(Math.random() * 999_999));

/** The configuration of the page if the operator hasn't set one. */
export const defaultConfig = (): Required<PersonalConfig> => ({
  topConfig: { type: 'SYSTEM', avatar: 'LEFT', signIn: 'YES' },
  utilsConfig: [
    addresses(),
    builtIn('lingquan', '领券中心 ', 0),
    builtIn('jifen', '积分商城', 1),
    builtIn('pingjia', '评价中心', 2),
  ],
  advertisements: [],
});

/** The operator's configuration, or the default if it can't be read. The entry for addresses is always there. */
export function readConfig(text?: string): Required<PersonalConfig> {
  const config = parseJson<PersonalConfig>(text);
  if (!Array.isArray(config?.utilsConfig)) return defaultConfig();
  const { topConfig = {}, utilsConfig, advertisements } = config;
  const hasAddresses = utilsConfig.some(({ key }) => key === 'shouhuo');
  return {
    topConfig,
    utilsConfig: hasAddresses ? utilsConfig : [addresses(), ...utilsConfig],
    advertisements: advertisements ?? [],
  };
}
