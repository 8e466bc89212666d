import { createSandbox } from './index';

test.each([
  ['a photo', '/9j/4AAQSkZJRg==', 'K000000'],
  ['a drawing that could run a script', Buffer.from('<svg onload="alert(1)"/>').toString('base64'), 'K000009'],
])('%s is recognised by its content, not by its name', async (_what, data, code) => {
  const body = { uploadFile: { name: 'a.jpg', type: 'image/jpeg', data } };
  const reply = await createSandbox().answer({ method: 'POST', url: '/common/uploadResource', body });
  expect(reply.body).toMatchObject({ code });
});
