import { invoicesRoutes } from '~/shell/routes/invoices';
import { world } from '../world';
import { standAll } from './standAll';

standAll(invoicesRoutes, {
  EditInvoice: () => ({ customerInvoiceId: 1 }),
  InvoiceInfo: () => ({ tid: String(world.sandbox.control('place an order', { invoice: '林小满' })) }),
  InvoiceAdd: () => ({ totalPrice: 30, selectIdList: world.sandbox.control('finish orders') as string[] }),
  InvoiceDetail: () => ({ id: 1 }),
  UserAccountEdit: () => ({ add: false, accountId: 'ba1' }),
});
