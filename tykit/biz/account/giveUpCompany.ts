import { Confirm } from '~/tykit/modal/alerts';
import { dropTyped, isCompanyTyped } from './company';
import { accountToComplete } from './incomplete';

/** Leaves a registration at the step about the company. If the user has typed something there, he is asked first. */
export function giveUpCompany(leave: () => void): void {
  if (!isCompanyTyped()) return leave();
  Confirm({
    title: '确定离开吗？',
    text: '填写的信息还没有提交，离开后需要重新填写',
    cancelText: '继续填写',
    okText: '离开',
    okFn: () => {
      dropTyped(accountToComplete());
      leave();
    },
  });
}
