import { createSandbox, type Sandbox } from './index';
import { digest } from './people';

const base64 = (text: string) => Buffer.from(text).toString('base64url');
const ask = async (mall: Sandbox, path: string, body?: object, token = '', method = 'POST') => {
  const reply = await mall.answer({ method, url: path, body, headers: { authorization: `Bearer ${token}` } });
  // biome-ignore lint/suspicious/noExplicitAny: any answer
  return reply.body as any;
};
const lastCode = (mall: Sandbox) => mall.mall.log.at(-1)?.slice(-6);
const newPerson = async (mall: Sandbox, customerAccount: string) => {
  await ask(mall, `/checkSmsByRegister/web/modal/${customerAccount}`);
  return { customerAccount, customerPassword: digest('mall2027'), verifyCode: lastCode(mall) };
};

test('an SMS code is never part of an answer, expires soon, and works once, for its own purpose only', async () => {
  const mall = createSandbox();
  const account = '13812345678';
  const logIn = (verificationCode?: string) =>
    ask(mall, '/login/verification', { customerAccount: account, verificationCode });
  const sent = await ask(mall, `/login/verification/${account}`);
  const code = lastCode(mall);
  expect(JSON.stringify(sent)).not.toContain(code);
  expect((await ask(mall, '/register', { customerAccount: '13700000001', verifyCode: code })).code).not.toBe('K000000');
  expect((await logIn(code)).context.customerId).toBe('c1001');
  expect((await logIn(code)).message).toBe('验证码错误');
  await ask(mall, `/login/verification/${account}`);
  mall.mall.pass(6 * 60_000);
  expect((await logIn(lastCode(mall))).message).toBe('验证码已失效，请重新获取');
});

test('five wrong passwords lock the account for half an hour', async () => {
  const mall = createSandbox();
  const logIn = async (password: string) =>
    (
      await ask(mall, '/login', {
        customerAccount: base64('13812345678'),
        customerPassword: base64(digest(password)),
      })
    ).code;
  for (let time = 0; time < 5; time++) expect(await logIn('wrong')).toBe('K010008');
  expect(await logIn('mall2027')).toBe('K010007');
  mall.mall.pass(31 * 60_000);
  expect(await logIn('mall2027')).toBe('K000000');
});

test('a new member receives the welcome coupons', async () => {
  const mall = createSandbox();
  const { context } = await ask(mall, '/register', await newPerson(mall, '13700000001'));
  const told = context.couponResponse.couponList.flatMap(({ couponName, totalCount }: Record<string, string>) =>
    Array(Number(totalCount)).fill(couponName),
  );
  const own = await ask(mall, '/coupon-code/my-coupon', { useStatus: 0 }, context.token);
  const names = own.context.couponCodeVos.content.map(({ couponName }: Record<string, string>) => couponName);
  expect(names.sort()).toEqual(told.sort());
});

test('an enterprise is refused, corrects its details and is approved; until then its token only completes the account', async () => {
  const mall = createSandbox();
  const first = await ask(mall, '/registerEnterprise', {
    firstRegisterFlag: true,
    ...(await newPerson(mall, '13700000001')),
  });
  const { token, customerId } = first.context;
  const company = {
    customerId,
    enterpriseName: '云栖科技',
    socialCreditCode: '91330106MA2B0K9X',
    businessNatureType: 3,
    businessLicenseUrl: '/uploads/1.png',
  };
  const submit = async (bearer = token) => (await ask(mall, '/registerEnterprise', company, bearer)).code;
  expect(await submit(mall.login())).toBe('K050010');
  expect(await submit('')).toBe('K000015');
  expect(await submit()).toBe('K000000');
  expect(await submit()).not.toBe('K000000');
  expect((await ask(mall, '/site/countGoods', undefined, token, 'GET')).code).toBe('K000015');

  mall.control('refuse account', { account: '13700000001', reason: '执照不清晰' });
  const look = (bearer: string) => ask(mall, `/enterprise/customer/${customerId}`, undefined, bearer, 'GET');
  expect((await look(token)).context).toMatchObject({ enterpriseCheckState: 3, enterpriseCheckReason: '执照不清晰' });
  expect((await look(mall.login())).context).toBeNull();
  expect(await submit()).toBe('K000000');
  mall.control('approve account', { account: '13700000001' });
  expect((await ask(mall, '/site/countGoods', undefined, token, 'GET')).code).toBe('K000000');
});

test('new members see their coupons once', async () => {
  const mall = createSandbox();
  const { context } = await ask(mall, '/register', await newPerson(mall, '13700000001'));
  expect(context.couponResponse.couponList).toHaveLength(2);
  const coupons = async (token: string) => (await ask(mall, '/registerCoupon', {}, token)).context.couponList.length;
  expect([await coupons(mall.login()), await coupons(context.token), await coupons(context.token)]).toEqual([0, 2, 0]);
});

test('WeChat stays linked to one account for thirty days', async () => {
  const mall = createSandbox();
  const token = mall.login();
  const auth = () => ask(mall, '/third/login/wechat/auth', { code: 'wang' });
  const { id } = (await auth()).context.info;
  await ask(mall, `/third/login/bind/sendCode/13987654321/${id}`, undefined, '', 'GET');
  const binding = { id, phone: '13987654321', verifyCode: lastCode(mall) };
  expect((await ask(mall, '/third/login/wechat/auth/bind', binding)).context.customerId).toBe('c1002');
  expect((await auth()).context.login.customerId).toBe('c1002');
  expect((await ask(mall, '/third/login/wechat/bind', { code: 'wang' }, token)).code).toBe('K010049');

  const unlink = async () => (await ask(mall, '/third/login/remove/bind/WECHAT', {}, token, 'DELETE')).code;
  await ask(mall, '/third/login/wechat/bind', { code: 'lin' }, token);
  expect(await unlink()).not.toBe('K000000');
  mall.mall.pass(30 * 24 * 3_600_000 - 1);
  expect(await unlink()).not.toBe('K000000');
});

test('a logout ends the token', async () => {
  const mall = createSandbox();
  const token = mall.login();
  const check = async () => (await ask(mall, '/customer/check-token', undefined, token, 'GET')).code;
  expect(await check()).toBe('K000000');
  await ask(mall, '/logout', undefined, token, 'GET');
  expect(await check()).toBe('K000015');
});
