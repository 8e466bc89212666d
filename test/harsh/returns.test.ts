import { returnsRoutes } from '../../shell/routes/returns';
import { world } from '../world';
import { standAll } from './standAll';

/** The buyer has goods that he can send back. */
function received(): { tid: string } {
  const tid = world.sandbox.control('place an order', { num: '3' }) as string;
  world.sandbox.control('pay an order', { tid });
  world.sandbox.control('ship an order', { tid });
  return { tid };
}
/** He has sent one of them back. */
const returned = () => ({ rid: world.sandbox.control('file a return', { ...received(), num: '1' }) as string });

standAll(returnsRoutes, {
  RefundFirstStep: received,
  ReturnFirstStep: received,
  ReturnFirstStepVop: () => ({ ...received(), skuId: '9022001' }),
  ReturnSecond() {
    world.sandbox.control('begin a return', received());
    return {};
  },
  ApplySuccess: returned,
});
