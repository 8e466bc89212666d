import type { Area } from './mall';

/** What customers have at other companies: a cake shop and two for films. */
export const partners: Area = {
  customers: {
    'POST /dangaoss/queryCustomerBeilingReord': () => null,
    'POST /movieactivitycustomer/queryCustomerBeilingReord': () => null,
    'GET /queryBalance': () => 0,
  },
};
