import { answerAlert, asked, logIn, world } from '~/test/world';
import { askRealName, tellRealName } from './realName';

const STATE = '/ledgeraccount/state';

beforeEach(logIn);

test('customers are not asked to enrol while payments are not split', async () => {
  expect(await askRealName()).toBeUndefined();
  expect(asked().some((call) => call.includes(STATE))).toBe(false);
});

test('a customer who has not enrolled is told so, and led to the enrolment', async () => {
  world.sandbox.control('open the split-account gateway');
  const realName = await askRealName();
  expect(realName).toMatchObject({ text: '未认证', isHeldBack: true });
  if (realName) tellRealName(realName);
  expect(world.alerts).toEqual(['认证 您还没有实名认证，请先完成认证']);
  await answerAlert('去认证');
  expect(world.opened).toEqual([{ routeName: 'RealNameAuthentication' }]);
});

test.each([
  [{ code: 'K000000', context: { state: 2 } }, '已实名', false],
  [{ code: 'K000000', context: { state: 7 } }, '未认证', false],
  [{ code: 'K010057', message: '审核中，请等待' }, '审核中', '提示'],
  [{ code: 'K010061', message: '照片不清晰' }, '审核失败', '提示'],
  [{ code: 'K1', message: '不行' }, '未认证', undefined],
] as const)('%j is shown as %s', async (answer, text, notice) => {
  world.sandbox.control('open the split-account gateway');
  world.sandbox.fail(STATE, answer);
  const realName = await askRealName();
  expect(realName).toMatchObject({ text, isHeldBack: notice !== false });
  expect(realName?.notice?.title).toBe(notice || undefined);
});
