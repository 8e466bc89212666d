// Serves the sandbox over HTTP: the mall's server, its pictures and web pages, a control panel, and the built app if
// there is one. Usage: tsx sandbox/serve.ts [port] [folder of the built app] [--lived-in] [--for-phones]
// Without --for-phones it only accepts connections from this machine.
import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { dirname, extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';
import { areas } from './areas';
import { icon } from './icons';
import { createSandbox, type Fault } from './index';
import { liveIn } from './livedIn';
import { uploaded } from './uploads';
import { webPage } from './web/pages';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.webp': 'image/webp',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
  '.mp4': 'video/mp4',
};
const FILES = {
  '/pictures/': join(dirname(require.resolve('@lobehub/fluent-emoji-3d/package.json')), 'assets'),
  '/videos/': join(__dirname, 'videos'),
};
const CORS = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': '*',
  'access-control-allow-methods': '*',
};

const words = process.argv.slice(2);
const isLivedIn = words.includes('--lived-in');
const [port = 4100, built] = words.filter((word) => !word.startsWith('--'));

function openMall(): ReturnType<typeof createSandbox> {
  const opened = createSandbox();
  // The history's many lines are no news: in a terminal they would push away what `npm start` says.
  if (isLivedIn) void liveIn(opened).then(() => (printed = opened.mall.log.length));
  return opened;
}
/** Number of lines of the mall's log that are already printed. */
let printed = 0;
let sandbox = openMall();

function send(response: ServerResponse, status: number, type: string, body: string | Buffer): void {
  response.writeHead(status, { ...CORS, 'content-type': type }).end(body);
}

/** Reads a file below `folder`. Paths can't lead out of it. */
function fileIn(folder: string, path: string): { type: string; content: Buffer } | undefined {
  const file = join(folder, normalize(`/${decodeURIComponent(path)}`));
  if (!existsSync(file) || !statSync(file).isFile()) return undefined;
  return { type: TYPES[extname(file)] ?? 'application/octet-stream', content: readFileSync(file) };
}

async function bodyOf(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  if (!type.startsWith('multipart/')) return bytes.length ? JSON.parse(bytes.toString('utf8')) : undefined;
  const form = (await new Response(bytes, { headers: { 'content-type': type } }).formData()) as unknown as Iterable<
    [string, string | File]
  >;
  const fields = await Promise.all(
    [...form].map(async ([name, value]) => [
      name,
      typeof value === 'string'
        ? value
        : { name: value.name, type: value.type, data: Buffer.from(await value.arrayBuffer()).toString('base64') },
    ]),
  );
  return Object.fromEntries(fields);
}

/** Whether the request comes from another site's web page. Browsers allow that, and name the page's origin. */
function isStrange({ origin, host }: IncomingMessage['headers']): boolean {
  const name = URL.canParse(origin ?? '') && new URL(origin ?? '').hostname;
  return origin !== undefined && name !== 'localhost' && name !== host?.replace(/:\d+$/, '');
}

/** Events outside the app. Requests of the app itself are refused: they carry a `terminal` header. */
async function control(request: IncomingMessage, response: ServerResponse, path: string): Promise<void> {
  if (request.headers.terminal) return send(response, 403, 'text/plain', 'not for the app');
  if (request.method === 'GET') return send(response, 200, TYPES['.html'] ?? '', panel());
  if (isStrange(request.headers)) return send(response, 403, 'text/plain', 'not for other pages');
  const values = ((await bodyOf(request)) ?? {}) as Record<string, string> & { fault?: Fault };
  const name = decodeURIComponent(path.slice('/control/'.length));
  const steps: Record<string, () => unknown> = {
    reset: () => {
      sandbox = openMall();
      printed = 0;
    },
    login: () => sandbox.login(),
    pass: () => {
      if (!Number(values.minutes)) throw new Error('请填写分钟数');
      sandbox.mall.pass(Number(values.minutes) * 60_000);
    },
    fail: () => sandbox.fail(values.path ?? '', values.fault ?? { code: values.code || 'K000001' }),
    mend: () => sandbox.mend(values.path || undefined),
    log: () => sandbox.mall.log,
    unknown: () => sandbox.unknown,
  };
  try {
    const result = steps[name] ? steps[name]() : sandbox.control(name, values);
    send(response, 200, 'application/json', JSON.stringify(result ?? null));
  } catch (error) {
    send(response, 400, 'text/plain; charset=utf-8', String(error));
  }
}

/** Carries out a form of the panel. An empty field isn't sent: then the control's own choice holds. */
const PANEL_SCRIPT = `
const result = document.querySelector('pre');
addEventListener('submit', async (event) => {
  event.preventDefault();
  const form = event.target;
  const values = Object.fromEntries([...new FormData(form)].filter(([, value]) => value));
  const address = '/control/' + encodeURIComponent(form.dataset.name);
  const headers = { 'content-type': 'application/json' };
  const response = await fetch(address, { method: 'POST', headers, body: JSON.stringify(values) });
  const answer = response.ok ? await response.json() : await response.text();
  const lines = [answer ?? '完成'].flat().map((line) => (typeof line === 'string' ? line : JSON.stringify(line)));
  result.textContent = lines.join('\\n') || '无';
  result.scrollTop = result.scrollHeight;
});`;

function panel(): string {
  const common = {
    pass: { title: '时间流逝', needs: ['minutes'] },
    fail: { title: '让一个接口出错', needs: ['path', 'code'] },
    mend: { title: '恢复接口', needs: ['path'] },
    log: { title: '查看日志（短信验证码）' },
    unknown: { title: '没有实现的接口' },
    reset: { title: '重新开一家商城' },
  };
  const rows = Object.entries({ ...common, ...Object.assign({}, ...areas.map((area) => area.controls)) });
  const form = ([name, { title, needs = [] }]: [string, { title: string; needs?: string[] }]) =>
    `<form data-name="${name}"><b>${title}</b> ${needs.map((need) => `<input name="${need}" placeholder="${need}">`).join(' ')} <button>执行</button></form>`;
  return `<!doctype html><meta charset="utf-8"><title>沙箱控制台</title><link rel="icon" href="data:,">
<style>body{font:14px sans-serif;max-width:720px;margin:24px auto}form{padding:10px 0;border-bottom:1px solid #eee}input{width:120px}pre{position:sticky;bottom:0;max-height:40vh;overflow:auto;white-space:pre-wrap;margin:0;background:#f5f5f5;padding:12px}pre:empty{display:none}</style>
<h2>沙箱控制台</h2>${(rows as Parameters<typeof form>[0][]).map(form).join('')}<pre></pre>
<script>${PANEL_SCRIPT}</script>`;
}

/** Sends the requested byte range: video players seek by asking for another range. */
function sendFile(request: IncomingMessage, response: ServerResponse, type: string, content: Buffer): void {
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  const from = Number(first ?? 0);
  const to = Math.min(Number(last || Number.POSITIVE_INFINITY), content.length - 1);
  const isPart = first !== undefined && from <= to;
  const range = isPart ? { 'content-range': `bytes ${from}-${to}/${content.length}` } : undefined;
  response
    .writeHead(isPart ? 206 : 200, { ...CORS, 'content-type': type, 'accept-ranges': 'bytes', ...range })
    .end(isPart ? content.subarray(from, to + 1) : content);
}

const packed = new Map<string, Buffer>();

/** Sends the app's files compressed. Those in `/_expo/` can be cached for ever: names change with contents. */
function sendApp(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  { type, content }: { type: string; content: Buffer },
): void {
  const isKept = path.startsWith('/_expo/');
  const headers = { ...CORS, 'content-type': type, ...(isKept && { 'cache-control': 'max-age=31536000, immutable' }) };
  const isText = /^text|json|svg/.test(type) && /\bgzip\b/.test(String(request.headers['accept-encoding']));
  if (!isText) return void response.writeHead(200, headers).end(content);
  const body = packed.get(path) ?? gzipSync(content);
  if (isKept) packed.set(path, body);
  response.writeHead(200, { ...headers, 'content-encoding': 'gzip', vary: 'accept-encoding' }).end(body);
}

async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const url = request.url ?? '/';
  const path = url.split('?')[0] ?? '/';
  if (request.method === 'OPTIONS') return send(response, 204, 'text/plain', '');
  if (path === '/control' || path.startsWith('/control/')) return control(request, response, path);
  for (const [address, folder] of Object.entries(FILES)) {
    if (!path.startsWith(address)) continue;
    const file = fileIn(folder, path.slice(address.length));
    return file ? sendFile(request, response, file.type, file.content) : send(response, 404, 'text/plain', '');
  }
  const upload = uploaded(sandbox.mall, path);
  if (upload) return send(response, 200, upload.type, upload.content);
  if (path.startsWith('/icons/')) return send(response, 200, TYPES['.svg'] ?? '', icon(path.slice('/icons/'.length)));
  // The mall's web pages are served under the machine's other host name, so that they don't share the app's origin.
  const isPageHost = !built || !request.headers.host?.startsWith('localhost');
  const page = isPageHost && request.method === 'GET' && !request.headers.terminal && webPage(sandbox.mall, url);
  if (page) return send(response, 200, TYPES['.html'] ?? '', page);
  if (built && request.method === 'GET' && !request.headers.terminal) {
    const opensPage = request.headers.accept?.includes('text/html');
    const file = fileIn(built, path) ?? (opensPage ? fileIn(built, 'index.html') : undefined);
    if (file) return sendApp(request, response, path, file);
  }
  const reply = await sandbox.answer({
    method: request.method ?? 'GET',
    url,
    headers: request.headers as Record<string, string>,
    body: await bodyOf(request),
  });
  for (const line of sandbox.mall.log.slice(printed)) console.log(line);
  printed = sandbox.mall.log.length;
  const isText = typeof reply.body === 'string';
  send(
    response,
    reply.status,
    isText ? 'text/html; charset=utf-8' : 'application/json',
    isText ? String(reply.body) : JSON.stringify(reply.body),
  );
}

const server = createServer((request, response) => {
  serve(request, response).catch((error: Error) => {
    if (error instanceof TypeError && error.message === 'Network request failed') return response.destroy();
    console.error(`${request.method} ${request.url}`, error);
    send(response, 500, 'application/json', JSON.stringify({ code: 'K000001', message: '沙箱出错' }));
  });
});
server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? `端口 ${port} 已被占用 (port ${port} is in use)` : error.message);
  process.exit(1);
});
server.listen(Number(port), words.includes('--for-phones') ? undefined : '127.0.0.1', () =>
  console.log(`sandbox: http://localhost:${port}  (control panel: http://localhost:${port}/control)`),
);

// End with the parent process, which may be killed before it can stop the sandbox.
if (process.env.SANDBOX_ENDS_WITH_PARENT) process.stdin.resume().on('end', () => process.exit());
