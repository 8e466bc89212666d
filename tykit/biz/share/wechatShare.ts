import { tip } from '~/core/msg';
import { wechat } from '~/platform/wechat';
import type { WeChatLink } from '~/platform/wechatTypes';

const isOpenNotTips = async (): Promise<boolean> => wechat.isInstalled();

async function isOpen(): Promise<boolean> {
  const isUsable = await isOpenNotTips();
  if (!isUsable) tip('请先安装微信!');
  return isUsable;
}

/** Runs `share` if WeChat is installed; otherwise tells the user that it is missing. */
const withWeChat = async (share: () => void): Promise<void> => {
  if (await isOpen()) share();
};

/** Shares to a chat or to the user's Moments. `image` is a picture as Base64 text, `extra` the ids of its content. */
export const wechatShare = {
  isOpen,
  isOpenNotTips,
  shareToFriends: (link: WeChatLink) => withWeChat(() => wechat.shareLink(link, 'friends')),
  shareToMoments: (link: WeChatLink) => withWeChat(() => wechat.shareLink(link, 'moments')),
  shareImageToFriends: (image: string, extra?: object | null) =>
    withWeChat(() => wechat.shareImage(image, 'friends', extra ?? undefined)),
  /** Sends several pictures, given by address, to a friend. False if that failed, undefined without WeChat. */
  sendImages: async (addresses: readonly string[]): Promise<boolean | undefined> =>
    (await isOpen()) ? wechat.sendImages(addresses) : undefined,
  shareImageToMoments: (image: string, extra?: object | null) =>
    withWeChat(() => wechat.shareImage(image, 'moments', extra ?? undefined)),
};

/** The address of a thumbnail for a shared link. An address that already has a query stays as it is. */
export const suffixForShare = (address: string): string =>
  !address || address.includes('?') ? address : `${address}?x-oss-process=image/resize,w_100,h_100/quality,q_80`;
