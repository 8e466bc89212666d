import { value } from './request';

export const returnsRequests = {
  'POST /return/add': value<unknown, object>(),
  'POST /return/addRefund': value<unknown, object>(),
  'POST /return/transfer': value<unknown, object>(),
  'GET /return/returnable/:tid': value(),
  'GET /return/findTransfer': value(),
  'GET /account/refundOrders/:returnOrderNo': value(),
};
