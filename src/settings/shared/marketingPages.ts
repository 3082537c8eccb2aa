import type { PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { MARKETING_PATHS } from '#src/marketing/paths.ts';
import { __ } from '#src/settings/texts.ts';
import type { AreaPage } from './AreaFrame.tsx';

export const marketingName = () => __('Marketing');

interface MarketingPage extends AreaPage {
  /** Whether the business has the page; without it, every business does. */
  visible?: () => boolean;
  /** Lower numbers come first, and `/marketing` leads to the first page. */
  order: number;
}

const pages: MarketingPage[] = [];

/** For an area's module.ts: puts a page into marketing's navigation and into the search. */
export function registerMarketingPage(page: MarketingPage) {
  const { path, name, permissions, visible, keywords } = page;
  pages.push(page);
  moduleRegistry.registerFeature({
    searchPages: [
      {
        label: name,
        route: path,
        icon: MegaphoneIcon,
        breadcrumb: () => [marketingName()],
        access: { keys: permissions, any: true },
        isVisible: visible,
        keywords,
      },
    ],
  });
}

/** The pages that are available to this business, whatever this person may do. */
export const getMarketingPages = () =>
  pages.filter(({ visible }) => visible?.() !== false).toSorted((a, b) => a.order - b.order);

/** Somebody who may open only one of the pages can still open the area. */
export const getMarketingPermissions = (): readonly PermissionKey[] =>
  getMarketingPages().flatMap(({ permissions }) => permissions);

export function hasMarketingPage(address: string) {
  const path = address.replace(/\/?([?#].*)?$/, '');
  return path === MARKETING_PATHS.ROOT || matchPage(getMarketingPages(), path) !== null;
}
