import type { RepayAccount } from '../api/records/credit';
import { credit } from './credit';
import { createSandbox } from './index';
import { balance, type Money } from './ledgers';
import { firstCustomer } from './people';

const LIMIT = 5_000;

function open() {
  const sandbox = createSandbox();
  const { mall, control } = sandbox;
  const headers = { authorization: `Bearer ${sandbox.login()}` };
  const ask = async <T>(method: 'GET' | 'POST', url: string, body?: object) =>
    ((await sandbox.answer({ method, url, headers, body })).body as { context: T }).context;
  const held = (money: Money) => balance(mall, money, 'c1001');
  /** Leaves one unpaid order on credit. */
  const owe = () => credit.liveIn?.(mall, firstCustomer(mall));
  /** Begins the repayment of that order. */
  const begin = async () => {
    owe();
    const owed = LIMIT - held('credit');
    const { content } = await ask<{ content: { id: string }[] }>('POST', '/credit/repay/order-list', {});
    const [{ id: tid = '' } = {}] = content;
    await ask('POST', '/credit/repay/add', { orderIds: [tid], repayAmount: owed, repayWay: 0 });
    const { customerCreditRepayVO } = await ask<RepayAccount>('GET', '/credit/repay/account');
    return { tid, owed, code: customerCreditRepayVO?.repayOrderCode ?? '' };
  };
  return { control, ask, held, owe, begin };
}

test('goods that are returned while their repayment is under way are not paid for', async () => {
  const { control, held, begin } = open();
  const { tid, owed, code } = await begin();
  const money = held('balance');
  control('file a return', { tid });
  for (const step of ['approve', 'send', 'receive', 'refund']) control(`${step} a return`);
  expect(held('credit')).toBe(LIMIT);
  for (const _ of ['paid', 'told again']) control('pay outside', { id: code });
  expect([held('credit'), held('balance')]).toEqual([LIMIT, money + owed]);
});

test("a payment for a repayment that was cancelled meanwhile goes to the buyer's balance", async () => {
  const { control, ask, held, begin } = open();
  const { owed, code } = await begin();
  const money = held('balance');
  await ask('GET', '/credit/repay/cancel');
  for (const _ of ['paid', 'told again']) control('pay outside', { id: code });
  expect([held('credit'), held('balance')]).toEqual([LIMIT - owed, money + owed]);
});

test('a new limit keeps the debt', async () => {
  const { control, ask, held, owe } = open();
  await ask('POST', '/credit/audit/applyAudit', { applyNotes: '旺季备货', isChangeFlag: 1 });
  owe();
  const owed = LIMIT - held('credit');
  expect(owed).toBeGreaterThan(0);
  control('decide on credit', { amount: '8000' });
  expect(held('credit')).toBe(8_000 - owed);
});
