import { onePass } from '~/platform/onePass';
import { world } from '~/test/world';
import { AliOnePassService } from './AliOnePassService';

const start = async () => {
  const told: string[] = [];
  await AliOnePassService.startOnePass({
    onBeforeSuccess: () => told.push('before'),
    onSuccess: ({ customerId }) => told.push(`success ${customerId}`),
    onFailed: ({ code }) => told.push(`failed ${code}`),
  });
  return told;
};

test('without the carrier’s SDK the login is reported as unavailable', async () => {
  await AliOnePassService.init();
  expect(AliOnePassService.initSuccess).toBe(false);
  expect(await start()).toEqual(['failed onePass:unavailable']);
  expect(world.sandbox.calls).toEqual([]);
});

test('logs in with the number of the SIM card, unless the user wants another way', async () => {
  jest.spyOn(onePass, 'prepare').mockResolvedValue(true);
  const authorize = jest.spyOn(onePass, 'authorize').mockResolvedValue('13812345678');
  await AliOnePassService.init();
  expect(await start()).toEqual(['before', 'success c1001']);
  authorize.mockResolvedValue('');
  expect(await start()).toEqual(['failed onePass:declined']);
  authorize.mockResolvedValue('stale');
  expect(await start()).toEqual(['failed K010050']);
});
