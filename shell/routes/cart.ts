import { type RouteTable, soon } from '../navigation/table';

declare module '../../core/routes' {
  interface RouteParams {
    PurchaseOrder: object;
    PurchaseOrderWithoutBottom: { businessModel?: 'duv' | 'o2o' };
  }
}

export const cartRoutes = {
  PurchaseOrder: soon,
  PurchaseOrderWithoutBottom: soon,
} satisfies RouteTable;
