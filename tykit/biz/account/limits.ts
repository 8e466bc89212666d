import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';

/** Whether new accounts give an invite code: `openFlag` 1 asks for it, `registerLimitType` 1 demands it. */
export type RegisterLimits = { registerLimitType: number; openFlag: number };

export const noLimits: RegisterLimits = { registerLimitType: 0, openFlag: 0 };

/** Absent when the request fails. */
export async function fetchLimits(): Promise<RegisterLimits | undefined> {
  const answer = await ask('POST /getRegisterLimitType');
  if (!succeeded(answer)) return undefined;
  const { registerLimitType = 0, openFlag = 0 } = answer.context;
  return { registerLimitType: Number(registerLimitType), openFlag: Number(openFlag) };
}
