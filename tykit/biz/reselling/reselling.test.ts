import { logIn, world } from '~/test/world';
import { openCentre } from './openCentre';

test('a customer who has just become a distributor gets the distributors’ centre at once', async () => {
  await logIn();
  await openCentre();
  world.sandbox.control('make a distributor');
  await openCentre();
  expect(world.opened).toEqual([{ routeName: 'RewardCenterWithoutBottom' }, { routeName: 'DistributionCenter' }]);
});
