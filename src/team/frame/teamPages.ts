import type { ComponentType } from 'react';
import type { PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { REQUESTS_TO_JOIN_PATHS } from '#src/accounts/paths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import { matchPattern } from '#src/core/routing/patterns.ts';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';

export const TEAM_MODULE = {
  ROOT_URL: TEAM_PATHS.ROOT,
  name: () => __('Team'),
  navigationIcon: IdentificationCardIcon,
};

interface TeamPage {
  /** The whole address: "/team/timesheets". */
  path: string;
  name: () => string;
  /** Loaded with `import()`. The page handles its own scrolling. */
  view: ComponentType;
  /** The person needs at least one of these. */
  permissions: readonly PermissionKey[];
  /** Whether the business has the page; without it, every business does. */
  visible?: () => boolean;
  /** More words by which the search finds it. */
  keywords?: () => readonly string[];
  /** Marked as new in the navigation for as long as the server announces it. */
  announcement?: string;
  /** Lower numbers come first. */
  order: number;
}

const pages: TeamPage[] = [];

/** For an area's module.ts: puts a page into the team's navigation and into the search. */
export function registerTeamPage(page: TeamPage) {
  const { path, name, permissions, visible, keywords } = page;
  pages.push(page);
  moduleRegistry.registerFeature({
    searchPages: [
      {
        label: name,
        route: path,
        icon: IdentificationCardIcon,
        breadcrumb: () => [TEAM_MODULE.name()],
        keywords,
        access: { keys: permissions, any: true },
        isVisible: visible,
      },
    ],
  });
}

/** The pages that this business has, without checking the person's rights. */
export const getTeamPages = () =>
  pages.filter(({ visible }) => visible?.() !== false).toSorted((a, b) => a.order - b.order);

/** The views over the list. */
const OVER_THE_LIST = [
  TEAM_PATHS.ADD,
  TEAM_PATHS.EDIT,
  TEAM_PATHS.SUMMARY,
  TEAM_PATHS.REORDER,
  REQUESTS_TO_JOIN_PATHS.TEAM_REQUEST,
  `${REQUESTS_TO_JOIN_PATHS.TEAM_REQUEST}/add-message`,
];

export function hasTeamPage(address: string) {
  const path = address.replace(/\/?([?#].*)?$/, '');
  const beside = getTeamPages().filter((page) => page.path !== TEAM_PATHS.ROOT);
  return (
    path === TEAM_PATHS.ROOT ||
    OVER_THE_LIST.some((pattern) => matchPattern(pattern, path)) ||
    matchPage(beside, path) !== null
  );
}
