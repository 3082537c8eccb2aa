import { getSalesPages, SALES_MODULE } from '#src/checkout/shared/salesPages.ts';
import { AreaFrame } from '#src/settings/shared/AreaFrame.tsx';

export default function SalesRoot() {
  return <AreaFrame title={SALES_MODULE.name()} rootUrl={SALES_MODULE.ROOT_URL} pages={getSalesPages()} />;
}
