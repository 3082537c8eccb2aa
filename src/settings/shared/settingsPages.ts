import type { ComponentType, ReactNode } from 'react';
import type { PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';

/** The sections by their word in the address, in the order of the home page. */
export const SETTINGS_SECTION_TITLES = {
  business: () => __('Business setup'),
  scheduling: () => __('Scheduling'),
  sales: () => __('Sales'),
  clients: () => __('Clients'),
  loyalty: () => __('Client loyalty'),
  team: () => __('Team'),
  'team-connect': () => __('Team Connect'),
  forms: () => __('Forms'),
  payments: () => __('Payments'),
  billing: () => __('Billing'),
  'di-vezavoriz': () => __('DI Vezavoriz'),
};

export type SettingsSection = keyof typeof SETTINGS_SECTION_TITLES;

export const settingsSectionPath = (section: SettingsSection) => `${SETTINGS_PATHS.ROOT}/${section}`;

export interface SettingsPage {
  section: SettingsSection;
  /** The whole address: "/setup/sales/taxes". */
  path: string;
  name: () => string;
  /** Loaded with `import()`. */
  view: ComponentType;
  /** One of them is enough. */
  permissions: readonly PermissionKey[];
  /** Whether the business has the page; without it, every business does. */
  visible?: () => boolean;
  /** Further words for the search. */
  keywords?: () => readonly string[];
  /** Lower numbers come first in their section. Pages without a number follow in the order of registration. */
  order?: number;
}

const pages: SettingsPage[] = [];

/** For an area's module.ts: puts a page on the settings' home, into its section and into the search. */
export function registerSettingsPage(page: SettingsPage) {
  const { section, path, name, permissions, visible, keywords } = page;
  pages.push(page);
  moduleRegistry.registerFeature({
    searchPages: [
      {
        label: name,
        route: path,
        icon: GearIcon,
        breadcrumb: () => [__('Settings'), SETTINGS_SECTION_TITLES[section]()],
        keywords,
        access: { keys: permissions, any: true },
        isVisible: visible,
      },
    ],
  });
}

const placeOf = ({ order = Number.MAX_SAFE_INTEGER }: SettingsPage) => order;

/** The pages that are available to this business, whatever this person may do. */
export const getSettingsPages = (section?: SettingsSection) =>
  pages
    .filter((page) => (!section || page.section === section) && page.visible?.() !== false)
    .toSorted((a, b) => placeOf(a) - placeOf(b));

export function hasSettingsPage(address: string) {
  const path = address.replace(/\/?([?#].*)?$/, '');
  const known = getSettingsPages();
  const roots = [SETTINGS_PATHS.ROOT, ...known.map(({ section }) => settingsSectionPath(section))];
  return roots.includes(path) || matchPage(known, path) !== null;
}

/**
 * For sections that need a set-up first: the gate wraps their pages, and shows an introduction until then. The area
 * that owns the section adds its gate here.
 */
export const SECTION_GATES: Partial<Record<SettingsSection, ComponentType<{ children: ReactNode }>>> = {};
