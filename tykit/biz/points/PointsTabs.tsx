import { useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { FootTabs } from '~/tykit/page/FootTabs';
import { checkNavigate } from '../account/loggedIn';

const tabs = [
  { label: '会员中心', routeName: 'MemberCenter', icon: 'crown' },
  { label: '积分商城', routeName: 'PointsMall', icon: 'coin' },
  { label: '我的', routeName: 'UserCenter', icon: 'user' },
] as const;

/** The tabs at the foot of the membership and points screens. */
export function IntegralFooter({ currTab }: { currTab: (typeof tabs)[number]['label'] }) {
  // Until the mall has said no: as a rule it has points, and the other tabs keep their places.
  const [basicRules, setBasicRules] = useState(true);
  useEffect(() => {
    void ask('GET /pointsConfig').then(({ context }) => setBasicRules(Number(context?.status) === 1));
  }, []);
  const offered = tabs
    .filter(({ routeName }) => routeName !== 'PointsMall' || basicRules)
    .map(({ routeName, ...tab }) => {
      const go = () => msg.emit('router: goToNext', { routeName });
      return { ...tab, open: routeName === 'MemberCenter' ? () => checkNavigate(go) : go };
    });
  return <FootTabs tabs={offered} current={currTab} />;
}
