import { __ } from '#src/catalog/shared/menuTexts.ts';
import { CATALOG_PATHS } from '#src/core/paths/catalogPaths.ts';
import type { AreaPage } from '#src/settings/shared/AreaFrame.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

/** The catalog's pages, in the order of its navigation. */
export const CATALOG_PAGES: readonly AreaPage[] = [
  {
    path: CATALOG_PATHS.SERVICES,
    name: () => __('Service menu'),
    view: lazyPage(() => import('./services/ServiceMenuPage.tsx')),
    permissions: ['services'],
  },
];
