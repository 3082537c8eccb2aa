/*
 * Builds the entries of the settings home, as plain data without markup. `sectionEntries` makes
 * one for each section that has a page the user may open, and checks permissions itself.
 * `entriesElsewhere` lists what other areas offer and checks nothing: it passes on the demands in
 * `access`, and the caller has to apply them. The anchor ties each entry to one of the blocks in
 * `SETTINGS_HOME_ANCHORS`.
 */
import {
  hasPermissions,
  type PermissionDemand,
  type PermissionMap,
} from '#src/accounts/access/permissionMap.ts';
import { getRouteAccess, ROUTE_PATHS } from '#src/accounts/access/routeTable.ts';
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { HeadsetIcon } from '#src/design-icons/HeadsetIcon.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { LinkIcon } from '#src/design-icons/LinkIcon.tsx';
import { MedalIcon } from '#src/design-icons/MedalIcon.tsx';
import { NineDotsIcon } from '#src/design-icons/NineDotsIcon.tsx';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { PercentageIcon } from '#src/design-icons/PercentageIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import {
  AUTOMATED_MESSAGES_PATHS,
  MARKETING_DEALS_PATHS,
  ONLINE_BOOKING_PATHS,
} from '#src/marketing/paths.ts';
import {
  SETTINGS_SECTION_TITLES,
  type SettingsPage,
  type SettingsSection,
  settingsSectionPath,
} from '#src/settings/shared/settingsPages.ts';
import { __ } from '#src/settings/texts.ts';

/**
 * Exported because the home view recognises this block by it and leaves out its title, which the
 * page's heading already gives.
 */
export const SETTINGS_ANCHOR = 'settings';
const ADD_ONS_ANCHOR = 'add-ons';

/**
 * The order here is the order of the blocks on the home. Each anchor also ends up as an element's
 * `id` and in the address after `#`, so renaming one breaks links to it. The titles are functions,
 * so the texts are looked up when the home is drawn and not when the module loads.
 */
export const SETTINGS_HOME_ANCHORS = [
  { anchor: SETTINGS_ANCHOR, title: () => __('Settings') },
  { anchor: ADD_ONS_ANCHOR, title: () => __('Add-ons') },
  { anchor: 'online-presence', title: () => __('Online presence') },
  { anchor: 'marketing', title: () => __('Marketing') },
  { anchor: 'other', title: () => __('Other') },
] as const;

export interface HomeEntry {
  /**
   * Derived from the list above, so an entry with an unknown anchor, which no block would show,
   * doesn't compile.
   */
  anchor: (typeof SETTINGS_HOME_ANCHORS)[number]['anchor'];
  title: string;
  description: string;
  /**
   * The component itself and not an element, because phone rows and cards draw it in different
   * sizes.
   */
  icon: DesignIconComponent;
  /**
   * Also the React key within a block, so two entries there must not share a path.
   */
  path: string;
  /** A section's pages. */
  links?: readonly { name: string; path: string }[];
}

/**
 * The `Record` type makes a new section fail to compile until it has an icon and a description
 * here. The order of the keys is the order of the cards.
 */
const describeSections = (): Record<SettingsSection, readonly [DesignIconComponent, string]> => ({
  business: [StorefrontIcon, __('Your business details and locations.')],
  scheduling: [CalendarIcon, __('How appointments are booked and shown.')],
  sales: [ReceiptIcon, __('How sales and checkout work.')],
  clients: [UsersIcon, __('What you record about your clients.')],
  loyalty: [MedalIcon, __('How clients earn points and rewards.')],
  team: [IdentificationCardIcon, __('Permissions, time off and pay.')],
  'team-connect': [ChatIcon, __('How your team communicates.')],
  forms: [NotepadIcon, __('What clients fill out before a visit.')],
  payments: [CardIcon, __('Card payments, terminals and deposits.')],
  billing: [FileIcon, __('Your plan, invoices and billing details.')],
  'di-vezavoriz': [HeadsetIcon, __('The receptionist that answers your calls and messages.')],
});

/** The sections in which there is a page for somebody with these permissions. */
export const sectionEntries = (pages: readonly SettingsPage[], held: PermissionMap): HomeEntry[] =>
  Object.entries(describeSections()).flatMap(([key, [icon, description]]) => {
    // `Object.entries` widens the keys to `string`. The cast holds because the record has exactly
    // the sections as its keys.
    const section = key as SettingsSection;
    // One of a page's permissions is enough. If a section has three pages and the user may open
    // two, its card lists those two.
    const links = pages
      .filter(
        (page) => page.section === section && hasPermissions(held, { keys: page.permissions, any: true }),
      )
      .map(({ name, path }) => ({ name: name(), path }));
    const title = SETTINGS_SECTION_TITLES[section]();
    const path = settingsSectionPath(section);
    // `flatMap` drops the empty array, so a section without a permitted page leaves no card. A
    // section for which `pages` holds nothing disappears in the same way, whatever the
    // permissions.
    return links.length ? [{ anchor: SETTINGS_ANCHOR, title, description, icon, path, links }] : [];
  });

/** What is set up in other areas. */
export const entriesElsewhere = (): (HomeEntry & { access?: PermissionDemand })[] => [
  {
    anchor: ADD_ONS_ANCHOR,
    title: __('Add-ons and integrations'),
    description: __('Extra features, and connections to tools you already use.'),
    icon: NineDotsIcon,
    path: ROUTE_PATHS.ADD_ONS,
    access: getRouteAccess('ADD_ONS'),
  },
  {
    anchor: 'online-presence',
    title: __('Marketplace profile'),
    description: __('What clients see when they book online.'),
    icon: GlobeIcon,
    path: ONLINE_BOOKING_PATHS.ROOT,
    access: { keys: 'online_booking' },
  },
  {
    anchor: 'online-presence',
    title: __('Buttons and links'),
    description: __('Let clients book straight from your website.'),
    icon: LinkIcon,
    path: ONLINE_BOOKING_PATHS.BUTTONS_AND_LINKS,
    access: { keys: 'online_booking' },
  },
  {
    anchor: 'marketing',
    title: __('Automated messages'),
    description: __('Automatic reminders and greetings.'),
    icon: BellIcon,
    path: AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT,
    access: { keys: 'notifications' },
  },
  {
    anchor: 'marketing',
    title: __('Deals'),
    description: __('Discounts and promotions.'),
    icon: PercentageIcon,
    path: MARKETING_DEALS_PATHS.ROOT,
    access: { keys: 'deals_view' },
  },
  {
    anchor: 'other',
    title: __('Personal settings'),
    description: __('Your personal details, account security and color theme.'),
    icon: UserIcon,
    path: '/user-account/personal-settings',
  },
];
