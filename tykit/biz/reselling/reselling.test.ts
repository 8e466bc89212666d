import { logIn, world } from '~/test/world';
import { openCentre } from './openCentre';

test('who has just become a distributor is led to his own centre at once', async () => {
  await logIn();
  await openCentre();
  world.sandbox.control('make a distributor');
  await openCentre();
  expect(world.opened).toEqual([{ routeName: 'RewardCenterWithoutBottom' }, { routeName: 'DistributionCenter' }]);
});
