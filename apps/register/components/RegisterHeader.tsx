import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { giveUpCompany } from '~/tykit/biz/account/giveUpCompany';
import { Header } from '~/tykit/page/Header';
import { useBackKey } from '~/tykit/page/useBackKey';
import type { RegisterStore } from '../store';

/** The back button returns to the first form, and only from there leaves the screen. */
export const RegisterHeader = Relax<RegisterStore>()(
  ['showEnterprise', 'showEnterpriseMoreInfo', 'showImproveInfo', 'toggleEnterprise', 'toggleBackLogin'],
  ({ relaxProps: { showEnterprise, showEnterpriseMoreInfo, showImproveInfo, ...store } }) => {
    const isFirst = !showEnterprise && !showImproveInfo;
    const isAccountStep = showEnterprise && !showEnterpriseMoreInfo;
    const back = isFirst
      ? () => msg.emit('router: back')
      : isAccountStep
        ? store.toggleEnterprise
        : () => giveUpCompany(store.toggleBackLogin);
    useBackKey(!isFirst, back);
    return (
      <Header
        title={showEnterprise ? '企业用户注册' : showImproveInfo ? '完善账户信息' : '新用户注册'}
        onLeftMenuPress={back}
      />
    );
  },
);
