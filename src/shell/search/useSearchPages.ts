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

/** A page that doesn't tell its place stands in the section that its address lies below. */
function withSection(page: PageSearchEntry, sections: readonly NavigationEntry[]): PageSearchEntry {
  const section = sections.find(({ path }) => page.route.startsWith(`${path}/`));
  if (page.breadcrumb || !section || section.label === page.label) return page;
  return { ...page, breadcrumb: [section.label, page.label] };
}

/** The pages that this person may open: those of the navigation and what the areas have named, in the rail's order. */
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
  // An area that names its first page as the rail does is found once.
  const roots = sections
    .filter(
      ({ path, label }) => !named.some((page) => page.label === label && page.route.startsWith(`${path}/`)),
    )
    .map(({ path, label, icon }) => ({ route: path, label, icon }));
  // Of two with one address the later holds, in the place of the first.
  const pages = new Map([...roots, ...named].map((page) => [page.route, page]));
  return [...pages.values()].toSorted((a, b) => byRouteTable(a.route, b.route));
}
