import { DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform } from 'react-native';
import { NOT_INSTALLED, type WeChat, type WeChatLink, type WeChatScene } from './wechatTypes';

type Callback = (error?: string | null) => void;

/** WeChat's native part, where the build has it. */
interface NativeWeChat {
  wxinstalled?: boolean;
  quickLogin(request: object, callback: Callback): void;
  shareLink(link: WeChatLink & { scene: WeChatScene }): void;
  shareImage(image: { image: string; scene: WeChatScene; extra?: object }): void;
  shareImages(images: { addresses: readonly string[] }, callback: Callback): void;
  customerService(service: object, callback: Callback): void;
  launchMiniProgram(program: object, callback: Callback): void;
}
const isIOS = Platform.OS === 'ios';
const native = NativeModules[isIOS ? 'WeixinManager' : 'WeixinModule'] as NativeWeChat | undefined;
const emitter =
  isIOS && NativeModules.WXEventManager ? new NativeEventEmitter(NativeModules.WXEventManager) : DeviceEventEmitter;

const report =
  (failed: (error: string) => void): Callback =>
  (error) =>
    error && failed(error);

export const wechat: WeChat = {
  isInstalled: () => Boolean(native) && native?.wxinstalled !== false,
  onAuth(take) {
    const subscription = emitter.addListener('wxAuthResp', take);
    return () => subscription.remove();
  },
  quickLogin: (request, failed) => (native ? native.quickLogin(request, report(failed)) : failed(NOT_INSTALLED)),
  shareLink: (link, scene) => native?.shareLink({ ...link, scene }),
  shareImage: (image, scene, extra) => native?.shareImage({ image, scene, extra }),
  sendImages: (addresses) =>
    new Promise((resolve) => {
      if (native) native.shareImages({ addresses }, (error) => resolve(!error));
      else resolve(false);
    }),
  customerService: (service, failed) => native?.customerService(service, report(failed)),
  launchMiniProgram: (program) => native?.launchMiniProgram(program, () => undefined),
};
