import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import type { Call, Sandbox } from '../sandbox';

/** The mall of the running test. */
export const world = {} as { sandbox: Sandbox };

/** Stands at the network's edge: requests go straight to the sandbox, without a port. */
export const sandboxFetch = (async (input: string, init: RequestInit = {}) => {
  const url = String(input).replace(/^https?:\/\/[^/]+/, '');
  const body = typeof init.body === 'string' ? JSON.parse(init.body) : undefined;
  const call: Call = { method: init.method ?? 'GET', url, headers: init.headers as Record<string, string>, body };
  const reply = await world.sandbox.answer(call);
  return {
    status: reply.status,
    ok: reply.status >= 200 && reply.status < 300,
    json: async () => JSON.parse(typeof reply.body === 'string' ? reply.body : JSON.stringify(reply.body)),
  } as Response;
}) as typeof fetch;

/** The sandbox's first customer is logged in, on the device too. */
export async function logIn(): Promise<void> {
  session.token = world.sandbox.login();
  await storage.setJson(cache.LOGIN_DATA, { token: session.token, customerId: 'c1001' });
}

/** What was asked so far, as "GET /path?query", newest last. */
export const asked = (): string[] => world.sandbox.calls.map(({ method, url }) => `${method} ${url}`);
