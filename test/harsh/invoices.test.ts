import { invoicesRoutes } from '../../shell/routes/invoices';
import { standAll } from './standAll';

standAll(invoicesRoutes, {
  EditInvoice: () => ({ customerInvoiceId: 1 }),
});
