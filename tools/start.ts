// Starts the sandbox and the app, and says where to open it.
import { spawn } from 'node:child_process';
import { isFree, localAddress } from './ports';

const APP = 8081;
const SANDBOX = 4100;

const answers = (address: string): Promise<boolean> =>
  fetch(address).then(
    () => true,
    () => false,
  );

async function start(): Promise<void> {
  for (const port of [APP, SANDBOX]) {
    if (await isFree(port)) continue;
    console.error(
      `端口 ${port} 已被占用，请先关闭占用它的程序 (port ${port} is in use: stop what uses it, then try again)`,
    );
    process.exit(1);
  }
  const address = localAddress();
  const server = `http://${address}:${SANDBOX}`;
  const env = {
    ...process.env,
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_TYPESCRIPT_SETUP: '1',
    EXPO_PUBLIC_BFF_HOST: server,
    EXPO_PUBLIC_VEXO_HOST: server,
    EXPO_PUBLIC_RENDER_HOST: server,
    EXPO_PUBLIC_UNIVERSAL_LINK: server,
  };
  const sandbox = spawn(
    'node_modules/.bin/tsx',
    ['watch', '--clear-screen=false', 'sandbox/serve.ts', String(SANDBOX), '--lived-in', '--for-phones'],
    // All keys are for Expo, Ctrl-C too. The watcher would take some, and open a new mall at each.
    { stdio: ['ignore', 'inherit', 'inherit'], env },
  );
  const app = spawn('node_modules/.bin/expo', ['start', '--port', String(APP)], { stdio: 'inherit', env });
  const stop = () => {
    sandbox.kill();
    app.kill();
    process.exit();
  };
  for (const child of [sandbox, app]) child.on('exit', stop);
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);

  while (!(await answers(`http://localhost:${APP}`))) await new Promise((resolve) => setTimeout(resolve, 200));
  console.log(`
  浏览器打开  http://localhost:${APP}
  手机打开    用 Expo Go 扫描终端中的二维码；或在同一网络的手机浏览器中打开 http://${address}:${APP}
  测试账号    13812345678，密码 mall2027，支付密码 123456；短信验证码显示在本窗口
  控制台      http://localhost:${SANDBOX}/control  (付款、发货、审核等商城外发生的事)
`);
}

void start();
