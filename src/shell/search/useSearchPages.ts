import { use } from 'react';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { moduleRegistry, type SearchPage } from '#src/core/registry/moduleRegistry.ts';
import {
  byRouteTable,
  mayOpen,
  type NavigationEntry,
  useNavigationEntries,
} from '#src/shell/frame/navigationEntries.ts';

export interface PageSearchEntry {
  label: string;
  route: string;
  icon: SearchPage['icon'];
  /** From the top level down to the page itself. */
  breadcrumb?: readonly string[];
  keywords?: readonly string[];
}

function toEntry({ label: name, route, icon, breadcrumb, keywords }: SearchPage): PageSearchEntry {
  const label = name();
  const way = breadcrumb?.();
  return {
    label,
    route,
    icon,
    keywords: keywords?.(),
    breadcrumb: way && (way.at(-1) === label ? way : [...way, label]),
  };
}

/** A page without its own trail belongs to the section below which its address lies. */
function withSection(page: PageSearchEntry, sections: readonly NavigationEntry[]): PageSearchEntry {
  const section = sections.find(({ path }) => page.route.startsWith(`${path}/`));
  if (page.breadcrumb || !section || section.label === page.label) return page;
  return { ...page, breadcrumb: [section.label, page.label] };
}

/** The pages that this person may open, from the navigation and from the areas, in the rail's order. */
export function useSearchPages(): PageSearchEntry[] {
  const permissions = use(PermissionsContext);
  const sections = useNavigationEntries();
  const named = moduleRegistry
    .getFeatures()
    .flatMap(({ searchPages = [] }) => searchPages)
    .filter(({ route, isVisible }) => isVisible?.() !== false && moduleRegistry.hasPage(route))
    .filter(({ route, access }) => mayOpen(permissions, route, access))
    .map(toEntry)
    .map((page) => withSection(page, sections));
  // If an area's first page has the same name as its entry in the rail, it is listed once.
  const roots = sections
    .filter(
      ({ path, label }) => !named.some((page) => page.label === label && page.route.startsWith(`${path}/`)),
    )
    .map(({ path, label, icon }) => ({ route: path, label, icon }));
  // If two pages have the same address, the later one replaces the first.
  const pages = new Map([...roots, ...named].map((page) => [page.route, page]));
  return [...pages.values()].toSorted((a, b) => byRouteTable(a.route, b.route));
}
