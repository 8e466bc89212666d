import { randomInt } from 'node:crypto';
import { held, type Mall, refuse } from './mall';

const CODE_LIFE = 5 * 60_000;

/** By phone number and purpose: a code is only valid for its own purpose. */
const sent = held(() => new Map<string, { code: string; until: number }>());
const key = (phone: string, purpose: string) => `${purpose} ${phone}`;

/** Sends an SMS code. It is only written to the mall's log, at the end of a line, and never returned. */
export function sendSms(mall: Mall, phone: string | undefined, purpose: string): void {
  if (!phone || !/^1\d{10}$/.test(phone)) refuse('K000009', '手机号格式有误');
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  sent(mall).set(key(phone, purpose), { code, until: mall.now() + CODE_LIFE });
  mall.log.push(`短信 ${phone} ${purpose}验证码 ${code}`);
}

/** Refuses codes that are wrong, used or expired. `keep` leaves the code valid for the next step. */
export function checkSms(mall: Mall, phone: string, purpose: string, code: unknown, { keep = false } = {}): void {
  const sms = sent(mall).get(key(phone, purpose));
  if (!sms || sms.code !== code) refuse('K010004', '验证码错误');
  if (sms.until <= mall.now()) refuse('K010004', '验证码已失效，请重新获取');
  if (!keep) sent(mall).delete(key(phone, purpose));
}
