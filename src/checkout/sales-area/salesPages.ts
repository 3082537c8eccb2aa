import type { ComponentType } from 'react';
import type { PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { __ } from '#src/checkout/texts.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';

export const SALES_MODULE = {
  ROOT_URL: '/sales',
  name: () => __('Sales'),
  navigationIcon: TagIcon,
  LIMIT: 25,
  OFFSET: 0,
};

interface SalesPage {
  /** The whole address: "/sales/orders". */
  path: string;
  name: () => string;
  /** Loaded with `import()`. The page handles its own scrolling. */
  view: ComponentType;
  /** The person needs at least one of these. */
  permissions: readonly PermissionKey[];
  /** Whether the business has the page; without it, every business does. */
  visible?: () => boolean;
  /** Other words by which the search finds the page. */
  keywords?: () => readonly string[];
  /** Lower numbers come first, and `/sales` leads to the first page. */
  order: number;
}

const pages: SalesPage[] = [];

/** For an area's module.ts: puts a list into the sales area's navigation and into the search. */
export function registerSalesPage(page: SalesPage) {
  const { path, name, permissions, visible, keywords } = page;
  pages.push(page);
  moduleRegistry.registerFeature({
    searchPages: [
      {
        label: name,
        route: path,
        icon: TagIcon,
        breadcrumb: () => [SALES_MODULE.name()],
        access: { keys: permissions, any: true },
        isVisible: visible,
        keywords,
      },
    ],
  });
}

/** The pages that this business has, without checking the person's rights. */
export const getSalesPages = () =>
  pages.filter(({ visible }) => visible?.() !== false).toSorted((a, b) => a.order - b.order);

export function hasSalesPage(address: string) {
  const path = address.replace(/\/?([?#].*)?$/, '');
  return path === SALES_MODULE.ROOT_URL || matchPage(getSalesPages(), path) !== null;
}
