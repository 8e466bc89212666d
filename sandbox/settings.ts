import { type Area, held, picture } from './mall';

/** What the mall's operator sets in the back office. */
export const operator = held(() => ({
  theme: { themeColor: '#E0331F', assistColor: '#FF8A4C' },
  /** Lines of the notice while the service is stopped. */
  stopped: undefined as string[] | undefined,
  /** Visitors must log in. */
  needLogin: false,
}));

const tab = (link: string, title: string, icon: string) => ({
  link,
  title,
  iconPath: `/icons/${icon}.png`,
  selectedIconPath: `/icons/${icon}-active.png`,
});

export const settings: Area = {
  everybody: {
    'GET /recommend/config': () => ({}),
    'GET /system/queryServerTime': ({ mall }) => mall.now(),
    'POST /userSetting/isVisitWithLogin': ({ mall }) => ({ audit: operator(mall).needLogin, oneLogin: false }),
    'GET /mobile/config/busyImage': () => picture('🚦'),
  },
};
void tab;
