import { createSandbox } from './index';

const sandbox = createSandbox();
const codeOf = async (request: string) => {
  const [method = '', url = ''] = request.split(' ');
  const { body } = await sandbox.answer({ method, url });
  return (body as { code: string }).code;
};

test('requests fail by path, by method or by pattern; the closest match wins, and lasts as often as asked', async () => {
  sandbox.fail('GET /goods/:id', { code: 'any goods' });
  sandbox.fail('/goods/7', { code: 'these goods' }, 1);
  const asked = [
    'GET /goods/7?req=1',
    'GET /goods/7',
    'GET /goods/8',
    'POST /goods/8',
    'GET /goods/8/9',
    'GET /stores/8',
  ];
  const codes = [];
  for (const request of asked) codes.push(await codeOf(request));
  expect(codes).toEqual(['these goods', 'any goods', 'any goods', ...Array(3).fill('K000001')]);
  sandbox.mend('GET /goods/:id');
  expect(await codeOf('GET /goods/8')).toBe('K000001');
});
