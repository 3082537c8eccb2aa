/*
 * Renders the catalog's frame with the pages on offer, following the vouchers flag.
 */
import { CATALOG_PAGES, isOffered, VOUCHERS_FLAG } from '#src/catalog/catalogPages.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { __ } from '#src/catalog/texts.ts';
import { useFlag, useFlagsStatus } from '#src/core/flags/useFlag.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { AreaFrame } from '#src/settings/shared/AreaFrame.tsx';

export default function CatalogRoot() {
  // The hooks have to stay above the early return, so that the same ones run at each render.
  const hasVouchers = useFlag(VOUCHERS_FLAG);
  const { flagsReady } = useFlagsStatus();
  const asksForVouchers = useLocationValue(({ pathname }) => pathname.startsWith(CATALOG_PATHS.VOUCHERS));
  // Waits for the flags, since `AreaFrame` would redirect from a page that they are about to allow.
  if (asksForVouchers && !flagsReady) return null;
  // Passing the hook's value keeps the pages in step with this render instead of reading the flag
  // separately.
  const pages = CATALOG_PAGES.filter((page) => isOffered(page, hasVouchers));
  return <AreaFrame title={__('Catalog')} rootUrl={CATALOG_PATHS.ROOT} pages={pages} />;
}
