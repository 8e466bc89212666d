import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { wechat } from '~/platform/wechat';
import { Const } from '~/tykit/constants';

/** Opens the mini program of another company in WeChat. */
export async function openExternalMiniProgram({ pageId }: { pageId?: string | number }): Promise<void> {
  if (!wechat.isInstalled()) return tip('请先安装微信!');
  const { context } = await ask('GET /app/external/link/:pageId', { pageId: pageId ?? '' });
  const { appExternalConfigVO: program, appExternalLinkVO: page } = context ?? {};
  if (!program || !page) return tip('小程序页面不存在或者配置错误');
  wechat.launchMiniProgram({
    userName: program.originalId,
    path: page.pageLink,
    miniProgramType: Const.miniProgramType,
  });
}
