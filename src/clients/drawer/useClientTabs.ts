/*
 * Builds the list of tabs in a client's drawer from the person's permissions and from whether
 * there is loyalty. Each condition leaves either a tab or an empty value, and `offered` drops the
 * empty ones, first inside a group and then in the whole list. The tabs keep the order in which
 * they are written.
 */
import type { ComponentType } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { LoyaltyTab } from '#src/clients/loyalty/LoyaltyTab.tsx';
import { BookingNotesTab } from '#src/clients/notes/BookingNotesTab.tsx';
import { FilesTab } from '#src/clients/notes/FilesTab.tsx';
import { NotesTab } from '#src/clients/notes/NotesTab.tsx';
import { CLIENT_DRAWER_SUBPATHS } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { MembershipsTab } from '#src/clients/wallet/MembershipsTab.tsx';
import { WalletTab } from '#src/clients/wallet/WalletTab.tsx';
import { ActivityTab, RewardsActivityTab } from './ActivityTab.tsx';
import { AppointmentsTab } from './AppointmentsTab.tsx';
import { DetailsTab } from './DetailsTab.tsx';
import { FormsTab } from './FormsTab.tsx';
import { OverviewTab } from './OverviewTab.tsx';
import { ReferralsTab } from './ReferralsTab.tsx';
import { ReviewsTab } from './ReviewsTab.tsx';
import { SalesTab } from './SalesTab.tsx';
import type { DrawerTabItem } from '#src/shared-ui/drawer/selectDrawerTabPath.ts';

export interface ClientTab extends DrawerTabItem {
  title: string;
  View: ComponentType;
  /**
   * Only set on a group of at least two tabs. The first item is the tab that gave the group its
   * path, title and view.
   */
  items?: readonly ClientTab[];
}

/**
 * `false` comes from a condition that isn't met, `undefined` from a group in which no tab is left.
 */
type Offered = ClientTab | false | undefined;

/**
 * `flatMap` turns an empty array into nothing, which also removes the empty values from the type
 * without a cast.
 */
const offered = (tabs: readonly Offered[]) => tabs.flatMap((tab) => tab || []);

/** A group of tabs appears in the navigation under the name of its first tab. */
function group(...tabs: Offered[]): Offered {
  const items = offered(tabs);
  // Without the history, the loyalty group has one tab left and becomes that plain tab. Notes and
  // files still make two, so they become the notes tab with both as its items.
  return items.length > 1 ? { ...items[0]!, items } : items[0];
}

/** The tabs that the person may see. `clientPath` is the drawer's path without one. */
export function useClientTabs(clientPath: string, hasLoyalty: boolean): ClientTab[] {
  const {
    customers,
    canSeeCustomerDetails: seesHistory,
    viewNotes,
    manageConsultationForms,
  } = usePermissions();
  // With a `clientPath` of '/7', '/notes' gets the path '/7/notes'.
  const tab = (navigationPath: string, title: string, View: ComponentType): ClientTab => ({
    path: clientPath + navigationPath,
    navigationPath,
    title,
    View,
  });
  // The details are listed twice under opposite conditions, so one of the two always remains.
  // Without the history they come first, which matters because no tab is then marked as the
  // default. Reviews and referrals have no condition, so the list is never empty.
  return offered([
    seesHistory && { ...tab('/overview', __('Overview'), OverviewTab), desktopDefault: true },
    seesHistory && tab('/appointments', __('Appointments'), AppointmentsTab),
    seesHistory && tab('/sales', __('Sales'), SalesTab),
    !seesHistory && tab('/details', __('Details'), DetailsTab),
    viewNotes &&
      group(
        tab('/notes', __('Notes'), NotesTab),
        seesHistory && tab('/booking-notes', __('Appointment notes'), BookingNotesTab),
        tab('/files', __('Files'), FilesTab),
      ),
    (customers || manageConsultationForms) && tab('/forms', __('Forms'), FormsTab),
    seesHistory &&
      group(
        tab(CLIENT_DRAWER_SUBPATHS.WALLET, __('Wallet'), WalletTab),
        tab('/memberships', __('Memberships and packages'), MembershipsTab),
      ),
    hasLoyalty &&
      group(
        tab('/loyalty', __('Loyalty'), LoyaltyTab),
        seesHistory &&
          tab(CLIENT_DRAWER_SUBPATHS.REWARDS_ACTIVITY, __('Rewards activity'), RewardsActivityTab),
      ),
    tab('/reviews', __('Reviews'), ReviewsTab),
    tab('/referrals', __('Referrals'), ReferralsTab),
    seesHistory && tab('/activity', __('Activity'), ActivityTab),
    seesHistory && tab('/details', __('Details'), DetailsTab),
  ]);
}
