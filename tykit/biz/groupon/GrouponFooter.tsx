import { msg } from '~/core/msg';
import { FootTabs } from '~/tykit/page/FootTabs';
import { checkNavigate } from '../account/loggedIn';

const tabs = [
  { label: '拼购', routeName: 'GrouponCenter', icon: 'people' },
  { label: '热拼排行', routeName: 'GrouponSelection', icon: 'star' },
  { label: '玩法介绍', routeName: 'GrouponRule', icon: 'help' },
  { label: '我的拼购', routeName: 'GroupOrderList', icon: 'user' },
] as const;

/** The tab bar of the group-buying screens. */
export const GrouponFooter = ({ currTab }: { currTab: (typeof tabs)[number]['label'] }) => (
  <FootTabs
    current={currTab}
    tabs={tabs.map(({ routeName, ...tab }) => {
      const go = () => msg.emit('router: goToNext', { routeName });
      return { ...tab, open: routeName === 'GroupOrderList' ? () => checkNavigate(go) : go };
    })}
  />
);
