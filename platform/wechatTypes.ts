/** WeChat's error text when it is not on the phone. */
export const NOT_INSTALLED = '未安装微信';

/** Called only if WeChat could not take the request. */
type Failed = (error: string) => void;

export interface WeChatAuth {
  /** Absent when the user refused or WeChat failed. */
  code?: string;
  /** The `state` that was sent with the request. */
  state?: string;
  appId?: string;
}

export interface WeChatLink {
  url: string;
  title: string;
  description: string;
  /** Address of the thumbnail. */
  imgUrl: string;
}

export type WeChatScene = 'friends' | 'moments';

/** The WeChat app on the phone. Its answers to authorisation requests go to all listeners. */
export interface WeChat {
  isInstalled(): boolean;
  onAuth(take: (answer: WeChatAuth) => void): () => void;
  quickLogin(request: { state: string; scope: string }, failed: Failed): void;
  shareLink(link: WeChatLink, scene: WeChatScene): void;
  /** `image`: a picture as Base64 text. `extra`: ids of what is shared. */
  shareImage(image: string, scene: WeChatScene, extra?: object): void;
  /** Sends pictures, by their addresses, to a friend in one go. False if that failed. */
  sendImages(addresses: readonly string[]): Promise<boolean>;
  /** Opens an enterprise's customer service. */
  customerService(service: { corpId: string; url: string }, failed: Failed): void;
  launchMiniProgram(program: { appid?: string; userName: string; path: string; miniProgramType: number }): void;
}
