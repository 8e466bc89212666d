import { type Area, held, picture } from './mall';
import { pagesOf } from './web/host';

/** Settings that the mall's operator makes in the back office. */
export const operator = held(() => ({
  theme: { themeColor: '#E0331F', assistColor: '#FF8A4C' },
  /** Lines of the notice shown while the service is stopped. */
  stopped: undefined as string[] | undefined,
  /** Guests have to log in. */
  needLogin: false,
  /** Orders may be paid by bank transfer. */
  offlinePayment: true,
  /** The newest version of the app. */
  latestVersion: '1.0.0',
}));

const tab = (link: string, title: string, icon: string, active: string) => ({
  link,
  title,
  iconPath: `/icons/${icon}-999999.svg`,
  selectedIconPath: `/icons/${icon}-${active}-full.svg`,
});

const paragraph = (...lines: string[]) => lines.map((line) => `<p>${line}</p>`).join('');

export const settings: Area = {
  everybody: {
    'GET /theme-color/get': ({ mall }) => ({ config: { context: JSON.stringify(operator(mall).theme) } }),
    'GET /system/loadingUrl': () => ({ loadingUrl: '' }),
    'GET /recommend/config': () => ({}),
    'GET /system/queryServerTime': ({ mall }) => mall.now(),
    'POST /userSetting/isVisitWithLogin': ({ mall }) => ({ audit: operator(mall).needLogin, oneLogin: false }),
    'GET /system/baseConfig': (asked) => ({
      copyright: '© 2027 福利商城 版权所有',
      bossContactPhone: '400-800-5678 平台热线',
      onlineFlag: true,
      cancellationContent: paragraph(
        '注销申请提交七天后，账号将被删除，积分、卡券与订单记录无法恢复。',
        '注销前请确认没有未完成的订单，余额已提现，授信已结清。',
      ),
      mobileWebsite: pagesOf(asked),
      pcLogo: JSON.stringify([{ url: picture('🎁') }]),
      pcMainBanner: JSON.stringify([]),
      registerContent: paragraph(
        '欢迎您注册成为福利商城会员。',
        '一、您应提供真实、有效的注册信息，并妥善保管账号与密码。',
        '二、商品价格、库存、配送与售后规则以页面展示为准。',
        '三、企业发放的积分、福点与卡券，按发放企业公布的规则使用。',
      ),
    }),
    'GET /mobile-setting/get-about-us': () =>
      paragraph(
        '福利商城为企业提供一站式的员工福利与办公采购服务。',
        '员工凭企业发放的积分、福点与卡券选购商品，企业采购人员可批量下单、对公结算。',
      ),
    'GET /mobile-setting/get-app-share-setting': () => ({
      enabled: true,
      title: '福利商城',
      desc: '企业福利与采购，一个就够',
      icon: picture('🎁'),
      shareImg: picture('🎁'),
      downloadImg: picture('🛍️'),
      downloadUrl: 'https://example.com/app',
    }),
    'GET /privacypolicy/queryPrivacyPolicy/0': () => ({
      privacyPolicyId: 'p1',
      privacyPolicyPop: paragraph(
        '感谢您使用福利商城。为了向您提供浏览、下单和配送服务，我们需要收集您的设备信息、联系方式与收货地址。',
        '未经您同意，我们不会向第三方提供您的个人信息。您可以随时查询、更正或删除您的信息，也可以注销账号。',
        '请您阅读并同意《用户协议》和《隐私政策》后使用。',
      ),
      privacyPolicy: paragraph(
        '一、我们收集的信息：账号信息、订单信息、设备信息。',
        '二、我们如何使用：完成交易、配送商品、提供售后与保障账号安全。',
        '三、您的权利：查询、更正、删除个人信息，撤回同意，注销账号。',
      ),
    }),
    'GET /mobile-setting/get-app-upgrade-setting': ({ mall }) => ({
      latestVersion: operator(mall).latestVersion,
      upgradeDesc: '1. 购物车支持批量管理\n2. 优化启动速度',
      forceUpdateFlag: 0,
      androidAddress: 'https://example.com/app.apk',
      appAddress: 'https://example.com/app',
    }),
    'GET /mobile/config/busyImage': () => picture('🚦'),
    'GET /hoverNavMobile/bottomNav': ({ mall }) => {
      const active = operator(mall).theme.themeColor.slice(1);
      return {
        bottomNavMobileVO: {
          bottomNavBackgroundColor: '#FFFFFF',
          bottomNavItems: [
            tab('main', '首页', 'home', active),
            tab('category', '分类', 'categories', active),
            tab('cart', '购物车', 'cart', active),
            tab('UserCenter', '我的', 'user', active),
          ],
        },
      };
    },
  },
  controls: {
    stop: {
      title: '停机（公告内容）',
      needs: ['notice'],
      run: (mall, { notice = '系统维护中' }) => {
        operator(mall).stopped = notice.split('\n');
      },
    },
    'open again': {
      title: '恢复服务',
      run: (mall) => {
        operator(mall).stopped = undefined;
      },
    },
    'visitors must log in': {
      title: '访客必须登录',
      run: (mall) => {
        operator(mall).needLogin = true;
      },
    },
    'new version': {
      title: '发布新版本',
      needs: ['version'],
      run: (mall, { version = '2.0.0' }) => {
        operator(mall).latestVersion = version;
      },
    },
  },
};
