import { invoicesRoutes } from '../../shell/routes/invoices';
import { world } from '../world';
import { standAll } from './standAll';

standAll(invoicesRoutes, {
  EditInvoice: () => ({ customerInvoiceId: 1 }),
  InvoiceInfo: () => ({ tid: String(world.sandbox.control('place an order', { invoice: '林小满' })) }),
  UserAccountEdit: () => ({ add: false, accountId: 'ba1' }),
});
