/*
 * Opens one purchase order screen under two route names, which share a single loader and differ in
 * their parameters.
 */
import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    PurchaseOrder: object;
    PurchaseOrderWithoutBottom: { businessModel?: 'duv' | 'o2o' };
  }
}

const cart = () => import('~/src/pages/purchase-order');

export const cartRoutes = {
  PurchaseOrder: cart,
  PurchaseOrderWithoutBottom: cart,
} satisfies RouteTable;
