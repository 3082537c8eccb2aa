import './offerOnCalendar.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { CheckoutAppointment } from './items/CheckoutAppointment.ts';
import { CheckoutPaidPlanInstance } from './shared/CheckoutPaidPlanInstance.ts';
import { CHECKOUT_PATHS } from './shared/checkoutPaths.ts';
import { POINT_OF_SALE_PATHS } from './shared/pointOfSalePaths.ts';

orm.register(CheckoutAppointment, CheckoutPaidPlanInstance);

moduleRegistry.registerRoute(
  CHECKOUT_PATHS.NEW_SALE,
  loadableWithRetry(() => import('./new-sale/CheckoutPackageRoot.tsx')),
  'drawer',
);
moduleRegistry.registerRoute(
  POINT_OF_SALE_PATHS.SALE,
  loadableWithRetry(() => import('./sale/SaleDrawer.tsx')),
  'drawer',
);
moduleRegistry.registerRoute(
  POINT_OF_SALE_PATHS.ORDER,
  loadableWithRetry(() => import('./sale/OrderDrawer.tsx')),
  'drawer',
);
