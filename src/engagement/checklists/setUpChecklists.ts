/*
 * Joins the server's task states with the texts, links and order that the client knows. The server
 * decides which tasks exist and whether they are done; the two tables here only describe them,
 * keyed by the server's names. buildSetUpChecklists runs the same join for the user and for the
 * business, and derives the progress text from the result. Nothing is cached, so every call builds
 * fresh lists.
 */
import { MOBILE_VERIFICATION_PATH } from '#src/accounts/paths.ts';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import {
  LOCATION_SETUP_PATHS,
  locationAddressEditPath,
  locationBasicInfoEditPath,
  SETTINGS_PATHS,
} from '#src/settings/paths.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { sendEmailVerification } from './sendEmailVerification.ts';

interface ServerItem {
  name: string;
  completed: boolean;
  readonly: boolean;
  checklistType: string;
}

interface Task {
  label: string;
  /**
   * Ascending position within its own list; the user's and the business's tasks are numbered
   * separately.
   */
  sortingId: number;
  link?: string;
  linkLabel?: string;
  /**
   * Used for a task that needs work done first, such as sending a mail, instead of a plain link.
   */
  onAction?: () => unknown;
}

/**
 * The task fields are optional because the server may send a name that has no entry in the tables.
 */
export type ChecklistEntry = ServerItem & Partial<Task>;

/**
 * Appends its own '?', so the path must not contain a query yet. Values are encoded by
 * URLSearchParams.
 */
const withQuery = (path: string, query: Record<string, string>) => `${path}?${new URLSearchParams(query)}`;

/**
 * A function and not a constant, so the texts are looked up when the list is built and not when
 * the module loads.
 */
const userTasks = (): Record<string, Task> => ({
  account_created: { label: __('Create your free account'), sortingId: 1 },
  mobile_number_verified: {
    label: __('Verify your mobile number'),
    link: MOBILE_VERIFICATION_PATH,
    sortingId: 2,
  },
  email_verified: { label: __('Verify your email address'), onAction: sendEmailVerification, sortingId: 3 },
});

/**
 * Without a location there is no form to link to, so the two tasks that edit a location lead to
 * the list of locations instead.
 */
const businessTasks = (locationId: string | undefined): Record<string, Task> => ({
  business_address_added: {
    label: __('Add your business address'),
    link: locationId ? locationAddressEditPath(locationId) : LOCATION_SETUP_PATHS.LIST,
    linkLabel: __('Settings'),
    sortingId: 1,
  },
  business_website_added: {
    label: __('Add your business website'),
    link: withQuery(SETTINGS_PATHS.BUSINESS_DETAILS, { scroll: 'website-url' }),
    linkLabel: __('Settings'),
    sortingId: 2,
  },
  service_list_setup: {
    label: __('Set up your service list'),
    link: SERVICE_MENU_PATHS.LIST,
    linkLabel: __('Catalog'),
    sortingId: 3,
  },
  team_members_setup: {
    label: __('Set up your team members'),
    link: TEAM_PATHS.ROOT,
    linkLabel: __('Team Settings'),
    sortingId: 4,
  },
  working_hours_setup: {
    label: __('Set your working hours'),
    link: TEAM_PATHS.SCHEDULED_SHIFTS,
    linkLabel: __('Working hours'),
    sortingId: 5,
  },
  reply_address_added: {
    label: __('Add an email address for your clients’ replies'),
    link: locationId
      ? withQuery(locationBasicInfoEditPath(locationId), { field: 'email' })
      : LOCATION_SETUP_PATHS.LIST,
    linkLabel: __('Settings'),
    sortingId: 6,
  },
});

/**
 * Equal counts mean completed, which includes 0 of 0.
 */
export const checklistProgressText = (completedTasks: number, totalTasks: number) =>
  completedTasks === totalTasks
    ? __('Completed')
    : __('%{completedTasks} of %{totalTasks} tasks completed', { completedTasks, totalTasks });

/**
 * The default covers undefined, as when a caller leaves out one of the lists.
 */
function join(items: readonly ServerItem[] = [], tasks: Record<string, Task>) {
  // The server's fields are spread last and so win over the table's. For an unknown name the table
  // gives undefined, which spreads to nothing, and the item survives with its server fields alone.
  // Such items sort as Infinity, behind the known ones. Two of them give Infinity - Infinity =
  // NaN, which "|| 0" turns into a tie, and the stable sort then keeps the server's order.
  const entries = items
    .map((item): ChecklistEntry => ({ ...tasks[item.name], ...item }))
    .toSorted((a, b) => (a.sortingId ?? Infinity) - (b.sortingId ?? Infinity) || 0);
  const finished = entries.filter(({ completed }) => completed).length;
  return { entries, finished, subheader: checklistProgressText(finished, entries.length) };
}

/** The server's state of each task, with its text and its link. */
export function buildSetUpChecklists({
  userChecklistItems,
  providerChecklistItems,
  locationId,
}: {
  userChecklistItems?: readonly ServerItem[];
  providerChecklistItems?: readonly ServerItem[];
  locationId?: string;
}) {
  const user = join(userChecklistItems, userTasks());
  const provider = join(providerChecklistItems, businessTasks(locationId));
  return {
    userChecklist: user.entries,
    providerChecklist: provider.entries,
    providerFinishedSteps: provider.finished,
    userSubheader: user.subheader,
    providerSubheader: provider.subheader,
  };
}
