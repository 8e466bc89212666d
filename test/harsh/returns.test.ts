import { returnsRoutes } from '~/shell/routes/returns';
import { world } from '../world';
import { standAll } from './standAll';

/** Ships an order to the buyer, who can then return it. */
function received(): { tid: string } {
  const tid = world.sandbox.control('place an order', { num: '3' }) as string;
  world.sandbox.control('pay an order', { tid });
  world.sandbox.control('ship an order', { tid });
  return { tid };
}
/** Files a return for one piece. */
const returned = () => ({ rid: world.sandbox.control('file a return', { ...received(), num: '1' }) as string });

/** Files a return and refunds it. */
function refunded() {
  const { rid } = returned();
  world.sandbox.control('approve a return', { rid });
  world.sandbox.control('send a return', { rid });
  world.sandbox.control('receive a return', { rid });
  world.sandbox.control('refund a return', { rid });
  return { rid, returnFlowState: 'COMPLETED' };
}

standAll(returnsRoutes, {
  RefundFirstStep: received,
  ReturnFirstStep: received,
  ReturnFirstStepVop: () => ({ ...received(), skuId: '9022001' }),
  ReturnSecond() {
    world.sandbox.control('begin a return', received());
    return {};
  },
  ApplySuccess: returned,
  RefundList() {
    returned();
    return {};
  },
  ReturnDetail: returned,
  ReturnDetailSkus: returned,
  ReturnRecord: refunded,
  ReturnLogisticInfo: refunded,
  LogisticsInput: returned,
});
