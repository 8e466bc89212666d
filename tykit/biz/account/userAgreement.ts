const sections = [
  '本协议由您与商城经营者订立，自您注册或登录时生效。',
  '您应提供真实、有效的信息，并妥善保管账号与密码。',
  '商品信息、价格与库存以下单时页面展示为准。',
  '配送、退换货与发票按页面公布的规则办理。',
  '商城按隐私政策保护您的个人信息。',
  '因本协议发生的争议，双方应先协商解决；协商不成的，依法处理。',
];

/** Shown until the server sends the mall's own agreement. */
export const userAgreement = sections.map((text, at) => `<p>${at + 1}. ${text}</p>`).join('');
