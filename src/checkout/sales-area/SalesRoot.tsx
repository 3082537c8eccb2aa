import { useEffect } from 'react';
import { useCatalogContext } from '#src/accounts/access/CatalogContext.tsx';
import { getSalesPages, SALES_MODULE } from '#src/checkout/shared/salesPages.ts';
import { clearAllPaymentMethodAvailabilities } from '#src/checkout/shared/storeSelectors.ts';
import { AreaFrame } from '#src/settings/shared/AreaFrame.tsx';

export default function SalesModuleRoot() {
  // Its facts decide which pages there are.
  useCatalogContext();
  useEffect(() => () => clearAllPaymentMethodAvailabilities(), []);
  return <AreaFrame title={SALES_MODULE.name()} rootUrl={SALES_MODULE.ROOT_URL} pages={getSalesPages()} />;
}
