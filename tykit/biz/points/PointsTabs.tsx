import { useCallback, useEffect, useState } from 'react';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { FootTabs } from '~/tykit/page/FootTabs';
import { useReturn } from '~/tykit/page/onReturn';
import { checkNavigate } from '../account/loggedIn';

const tabs = [
  { label: '会员中心', routeName: 'MemberCenter', icon: 'crown' },
  { label: '积分商城', routeName: 'PointsMall', icon: 'coin' },
  { label: '我的', routeName: 'UserCenter', icon: 'user' },
] as const;

/** The tab bar of the membership and points screens. */
export function IntegralFooter({ currTab }: { currTab: (typeof tabs)[number]['label'] }) {
  const [basicRules, setBasicRules] = useState(false);
  const load = useCallback(async () => {
    const answer = await ask('GET /pointsConfig');
    // Only a successful answer tells whether the mall uses points.
    if (succeeded(answer)) setBasicRules(Number(answer.context.status) === 1);
  }, []);
  useEffect(() => {
    void load();
    return msg.on('app:retry', load);
  }, [load]);
  useReturn(load);
  const offered = tabs
    .filter(({ routeName }) => routeName !== 'PointsMall' || basicRules)
    .map(({ routeName, ...tab }) => {
      const go = () => msg.emit('router: goToNext', { routeName });
      return { ...tab, open: routeName === 'MemberCenter' ? () => checkNavigate(go) : go };
    });
  return <FootTabs tabs={offered} current={currTab} />;
}
