/*
 * Picks and renders the page of one settings section. SectionPage looks the section up in
 * WITH_SHORTCUTS: a section found there gets its own component, which reads permissions or flags
 * to build a list of shortcuts, while the others go straight to Section. Both ways end in Section,
 * which asks useSettingsPages for the section's pages, turns them into routes and hands them to
 * SettingsSectionPage together with the title and shortcuts. A gate from SECTION_GATES, where
 * there is one, wraps the result.
 */
import type { ComponentType } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useIsPaymentsEnabled } from '#src/settings/shared/useIsPaymentsEnabled.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { CLIENT_SEGMENTS_PATH, CLIENTS_PATHS, LOYALTY_PATHS } from '#src/clients/paths.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import { ADD_ON_ID } from '#src/core/wire.ts';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import {
  SECTION_GATES,
  SETTINGS_SECTION_TITLES,
  type SettingsSection,
  settingsSectionPath,
} from '#src/settings/shared/settingsPages.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { reportPagePath } from '#src/reports/paths.ts';
import { DASHBOARD_ID } from '#src/reports/wire.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import type { SettingsShortcut } from '#src/settings/shared/SectionNavigation.tsx';
import { SettingsSectionPage } from './SettingsSectionPage.tsx';
import { useSettingsPages } from './useSettingsPages.ts';

/**
 * The permission travels with the shortcut as plain data. Nothing here drops an entry whose
 * hasPermission is false, so the receiver has to act on it.
 */
const shortcut = (name: string, hasPermission: boolean, path: string) => ({ name, hasPermission, path });

interface SectionProps {
  section: SettingsSection;
  /** Where its pages are, if not in the settings. */
  root?: string;
  shortcuts?: readonly SettingsShortcut[];
}

/**
 * Without a root the section lives at its usual settings path, and the replacement below changes
 * nothing.
 */
function Section({ section, root = settingsSectionPath(section), shortcuts }: SectionProps) {
  // Moves the pages to another root by swapping the start of their paths. If the section's own
  // path were /settings/a and root were /b, a page at /settings/a/c would get the route /b/c.
  // Names and the title are functions, called here during rendering.
  const routes = useSettingsPages(section).map(({ path, view, name, permissions }) => ({
    path: path.replace(settingsSectionPath(section), root),
    Component: view,
    name: name(),
    permissions,
  }));
  return (
    <SettingsSectionPage
      title={SETTINGS_SECTION_TITLES[section]()}
      pageRootUrl={root}
      navSections={[{ routes }]}
      shortcuts={shortcuts}
    />
  );
}

function BusinessSetupSectionPage() {
  const { services, products, paidPlans, customers } = usePermissions();
  const shortcuts = [
    shortcut(__('Service menu'), services, CATALOG_PATHS.SERVICES),
    shortcut(__('Product list'), products, CATALOG_PATHS.PRODUCTS),
    shortcut(__('Memberships'), paidPlans, CATALOG_PATHS.MEMBERSHIPS),
    shortcut(__('Clients list'), customers, CLIENTS_PATHS.LIST),
  ];
  return <Section section="business" shortcuts={shortcuts} />;
}

function PaymentsSectionPage() {
  const { editBillingInfo } = usePermissions();
  const { isPaymentsEnabled, fetching } = useIsPaymentsEnabled();
  // Waits for the answer, so that the page doesn't first appear without the add-ons shortcut and
  // then gain it. The hooks stand above this return because they must run on every render.
  if (fetching) return <PageSpinner />;
  const addOns = shortcut(__('Manage payment add-ons'), editBillingInfo, CARD_PROCESSING_PATHS.ROOT);
  return <Section section="payments" shortcuts={isPaymentsEnabled ? [addOns] : []} />;
}

function SalesSectionPage() {
  const { displayVoucherList } = usePermissions();
  const hasVouchers = useFlag('KRENDAL_VOUCHERS_ENABLED');
  // The flag decides whether the entry exists at all, and the permission is then carried inside
  // it. With the flag off the list is empty, whatever the person may do.
  const shortcuts = hasVouchers ? [shortcut(__('Vouchers'), displayVoucherList, CATALOG_PATHS.VOUCHERS)] : [];
  return <Section section="sales" shortcuts={shortcuts} />;
}

function SchedulingSectionPage() {
  const { onlineBooking, services, roster } = usePermissions();
  const shortcuts = [
    shortcut(__('Marketplace profile'), onlineBooking, ONLINE_BOOKING_PATHS.ROOT),
    shortcut(__('Service menu'), services, CATALOG_PATHS.SERVICES),
    shortcut(__('Scheduled shifts'), roster, TEAM_PATHS.SCHEDULED_SHIFTS),
  ];
  return <Section section="scheduling" shortcuts={shortcuts} />;
}

function ClientsSettingsHub() {
  // The clients list asks for two permissions here: somebody with customers but without
  // clientSettings gets hasPermission false. On the business page the similar shortcut depends on
  // customers alone and uses a different path.
  const { clientSettings, clientSegments, customers } = usePermissions();
  const shortcuts = [
    shortcut(__('Clients list'), clientSettings && customers, CLIENTS_PATHS.ROOT),
    shortcut(__('Client segments'), clientSegments, CLIENT_SEGMENTS_PATH),
    shortcut(__('Client loyalty'), clientSettings, LOYALTY_PATHS.ROOT),
  ];
  return <Section section="clients" shortcuts={shortcuts} />;
}

function LoyaltySectionPage() {
  const { viewLoyaltySettings } = usePermissions();
  const shortcuts = [shortcut(__('Manage Client loyalty'), viewLoyaltySettings, LOYALTY_PATHS.ROOT)];
  return <Section section="loyalty" shortcuts={shortcuts} />;
}

function TeamSectionPage() {
  const { employees, roster } = usePermissions();
  const shortcuts = [
    shortcut(__('Team members'), employees, TEAM_PATHS.ROOT),
    shortcut(__('Scheduled shifts'), roster, TEAM_PATHS.SCHEDULED_SHIFTS),
  ];
  return <Section section="team" shortcuts={shortcuts} />;
}

function TeamConnectSectionPage() {
  // The loyalty entry leads to another section of the settings, unlike the one in
  // ClientsSettingsHub, which leads to LOYALTY_PATHS.ROOT.
  const { clientSettings, viewLoyaltySettings, clientSegments } = usePermissions();
  const shortcuts = [
    shortcut(__('Client list'), clientSettings, settingsSectionPath('clients')),
    shortcut(__('Client loyalty'), viewLoyaltySettings, settingsSectionPath('loyalty')),
    shortcut(__('Client segments'), clientSegments, CLIENT_SEGMENTS_PATH),
  ];
  return <Section section="team-connect" shortcuts={shortcuts} />;
}

function ReceptionistSectionPage() {
  // No permission is read for these two entries: both are marked as allowed for whoever gets to
  // see this section.
  const shortcuts = [
    shortcut(__('Call history'), true, ADD_ONS_PATHS.addOn(ADD_ON_ID.AI_RECEPTIONIST, 'activity')),
    shortcut(__('Performance report'), true, reportPagePath(DASHBOARD_ID.PERFORMANCE)),
  ];
  return <Section section="di-vezavoriz" shortcuts={shortcuts} />;
}

/**
 * A section missing from this table is no mistake: SectionPage then shows the plain Section. Add
 * an entry only when a section needs shortcuts or a check of its own. These components take no
 * props, so they render at their usual settings path.
 */
const WITH_SHORTCUTS: Partial<Record<SettingsSection, ComponentType>> = {
  business: BusinessSetupSectionPage,
  payments: PaymentsSectionPage,
  sales: SalesSectionPage,
  scheduling: SchedulingSectionPage,
  clients: ClientsSettingsHub,
  loyalty: LoyaltySectionPage,
  team: TeamSectionPage,
  'team-connect': TeamConnectSectionPage,
  'di-vezavoriz': ReceptionistSectionPage,
};

export function SectionPage({ section, root }: Omit<SectionProps, 'shortcuts'>) {
  const OwnPage = WITH_SHORTCUTS[section];
  const Gate = SECTION_GATES[section];
  // The key makes React start afresh when one plain section follows another. Both use the same
  // Section component, so without it the state below would carry over from the earlier section.
  // Sections with their own component differ in type and are remounted anyway.
  const page = OwnPage ? <OwnPage /> : <Section key={section} section={section} root={root} />;
  // The gate goes around either kind of page, so a component in WITH_SHORTCUTS needn't repeat the
  // check.
  return Gate ? <Gate>{page}</Gate> : page;
}
