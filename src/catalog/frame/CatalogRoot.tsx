import { CATALOG_PAGES } from '#src/catalog/catalogPages.ts';
import { __ } from '#src/catalog/shared/menuTexts.ts';
import { CATALOG_PATHS } from '#src/core/paths/catalogPaths.ts';
import { AreaFrame } from '#src/settings/shared/AreaFrame.tsx';

export default function CatalogRoot() {
  return <AreaFrame title={__('Catalog')} rootUrl={CATALOG_PATHS.ROOT} pages={CATALOG_PAGES} />;
}
