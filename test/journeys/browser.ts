import { type ChildProcess, execFileSync, spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createServer } from 'node:net';
import { type Browser, chromium, type Locator, type Page } from 'playwright-core';

/** Size of a phone's window. */
export const PHONE = { width: 390, height: 844 };

const chromiumPath = () => process.env.CHROMIUM ?? execFileSync('which', ['chromium'], { encoding: 'utf8' }).trim();

export const launch = (): Promise<Browser> =>
  chromium.launch({
    executablePath: chromiumPath(),
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  });

const freePort = (): Promise<number> =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.listen(0, () => {
      const { port } = probe.address() as { port: number };
      probe.close(() => resolve(port));
    });
  });

export interface World {
  address: string;
  /** Triggers an event outside the app, by its name in the control panel. */
  control: <T = unknown>(name: string, values?: object) => Promise<T>;
  stop: () => void;
}

/** Starts a new mall with the built app. `isLivedIn` gives its first customer a history. */
export async function openMall(built = '.build/web', { isLivedIn = false } = {}): Promise<World> {
  if (!existsSync(`${built}/index.html`)) throw new Error(`there is no built app in ${built}`);
  const port = await freePort();
  const words = ['sandbox/serve.ts', String(port), built, ...(isLivedIn ? ['--lived-in'] : [])];
  const server: ChildProcess = spawn('node_modules/.bin/tsx', words, {
    stdio: ['pipe', 'pipe', 'inherit'],
    env: { ...process.env, SANDBOX_ENDS_WITH_PARENT: '1' },
  });
  await new Promise((resolve, reject) => {
    server.stdout?.once('data', resolve);
    server.once('exit', (code) => reject(new Error(`the sandbox ended at its start, with ${code}`)));
  });
  const address = `http://localhost:${port}`;
  return { address, control: controlOf(address), stop: () => server.kill() };
}

export const controlOf =
  (address: string): World['control'] =>
  async (name, values = {}) => {
    const response = await fetch(`${address}/control/${encodeURIComponent(name)}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(values),
    });
    const text = await response.text();
    if (!response.ok) throw new Error(text);
    return JSON.parse(text);
  };

export interface Device {
  /** A login token. Its customer is logged in on the device. */
  token?: string;
  /** The user has agreed to the privacy policy. */
  agreed?: boolean;
}

/** A new phone. Its page is still empty. */
export async function phone(browser: Browser, { token, agreed = true }: Device = {}): Promise<Page> {
  const context = await browser.newContext({ viewport: PHONE, deviceScaleFactor: 2, hasTouch: true, locale: 'zh-CN' });
  await context.addInitScript(
    ([login, consent]) => {
      // Frames with HTML from the server have no access to storage.
      if (window.self !== window.top) return;
      if (consent && !localStorage.getItem('kelto-app@agree_privatecy_policy')) {
        localStorage.setItem('kelto-app@agree_privatecy_policy', '"p1"');
      }
      if (login && !localStorage.getItem('kelto-app@login')) localStorage.setItem('kelto-app@login', login);
    },
    [token ? JSON.stringify({ token, customerId: 'c1001', enterpriseCheckState: 2 }) : '', agreed] as const,
  );
  return context.newPage();
}

/** The last visible match. Elements of covered screens don't count, even if they are visible during a transition. */
export const inFront = (page: Page, all: Locator) =>
  all.and(page.locator(':not([inert] *)')).filter({ visible: true }).last();
