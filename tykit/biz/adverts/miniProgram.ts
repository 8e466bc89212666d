import { tip } from '../../../core/msg';
import { succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';
import { path } from '../../../core/request/path';
import { wechat } from '../../../platform/wechat';
import { Const } from '../../constants';

interface ExternalPage {
  appExternalConfigVO?: { originalId: string };
  appExternalLinkVO?: { pageLink: string };
}

/** Opens another company's mini program in WeChat. */
export async function openExternalMiniProgram({ pageId }: { pageId?: string | number }): Promise<void> {
  if (!wechat.isInstalled()) return tip('请先安装微信!');
  const answer = await Fetch<ExternalPage>(path`/app/external/link/${pageId}`).catch(() => undefined);
  const { appExternalConfigVO: program, appExternalLinkVO: page } =
    (answer && succeeded(answer) && answer.context) || ({} as ExternalPage);
  if (!program || !page) return tip('小程序页面不存在或者配置错误');
  wechat.launchMiniProgram({
    userName: program.originalId,
    path: page.pageLink,
    miniProgramType: Const.miniProgramType,
  });
}
