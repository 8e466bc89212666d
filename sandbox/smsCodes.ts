import { randomInt } from 'node:crypto';
import { held, type Mall, refuse } from './mall';

const CODE_LIFE = 5 * 60_000;

/** By number and purpose: a code for one thing opens no other. */
const sent = held(() => new Map<string, { code: string; until: number }>());
const key = (phone: string, purpose: string) => `${purpose} ${phone}`;

/** Sends a code to the number: it is read in the mall's log, whose line ends with it, and in no answer. */
export function sendSms(mall: Mall, phone: string | undefined, purpose: string): void {
  if (!phone || !/^1\d{10}$/.test(phone)) refuse('K000009', '手机号格式有误');
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  sent(mall).set(key(phone, purpose), { code, until: mall.now() + CODE_LIFE });
  mall.log.push(`短信 ${phone} ${purpose}验证码 ${code}`);
}

/** Refuses a code that is wrong, used or too old. `keep` leaves it good for the step after this one. */
export function checkSms(mall: Mall, phone: string, purpose: string, code: unknown, { keep = false } = {}): void {
  const known = sent(mall).get(key(phone, purpose));
  if (!known || known.code !== code) refuse('K010004', '验证码错误');
  if (known.until <= mall.now()) refuse('K010004', '验证码已失效，请重新获取');
  if (!keep) sent(mall).delete(key(phone, purpose));
}
