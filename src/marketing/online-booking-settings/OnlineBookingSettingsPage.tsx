/*
 * Sums up the online booking settings on cards, each with a button or link to the modal that edits
 * its values. The main settings are selected from the store after a load on mount; until they are
 * there, the page shows a skeleton or, if the load failed, an error with a retry. Upselling and
 * reassignment come from separate reads, and their cards and modals join the page once that data
 * is in. The modal routes are mounted beside the cards, and a card opens its modal by navigating
 * to it.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __, n__, p__ } from '#src/marketing/texts.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import {
  BookingWindowModal,
  NotificationsModal,
  ReassignmentModal,
  TeamDisplayModal,
  toUpsellingValues,
  UpsellingModal,
  WidgetDisplayModal,
} from './bookingSettingsModals.tsx';
import { readPackagesUpselling, readReassignment } from './bookingRules.ts';
import { EditImportantInfoModal, ImportantInfoSection } from './ImportantInfo.tsx';
import { getOnlineBookingSettings, type OnlineBookingSettings } from './OnlineBookingSettings.ts';
import { readOnlineBookingSettings, readServicesSettings } from './onlineBookingSettingsApi.ts';
import { useOnlineMemberships } from './useOnlineMemberships.ts';
import {
  REASSIGNMENT_OPTIONS,
  STICKY_OPTIONS,
  TEAM_DISPLAY_FIELDS,
  WIDGET_DISPLAY_FIELDS,
} from './settingFields.ts';
import {
  getLeadTimeLabel,
  getMembershipUpsellingLabel,
  monthsAhead,
  spanBeforeStart,
} from './settingLabels.ts';

/**
 * Null and undefined read as "Off", just as false does, so callers can pass optional flags
 * unchecked.
 */
const onOrOff = (isOn: boolean | null | undefined) => (isOn ? p__('setting', 'On') : p__('setting', 'Off'));

interface CardProps {
  title: string;
  description?: string;
  /**
   * Only navigateTo is asked for, so modals with quite different props all fit.
   */
  modal: { navigateTo: () => void };
  /**
   * Titles must differ within one card, because Card uses them as React keys.
   */
  rows: readonly [title: string, description: ReactNode][];
}

/**
 * The visible link text is "Edit" on each of these cards, so the aria-label adds the title, as in
 * "Edit Booking window", to tell the links apart for screen readers.
 */
const Card = ({ title, description, modal, rows }: CardProps) => (
  <SettingsCard
    title={title}
    description={description}
    titleSuffix={
      <Link
        text={__('Edit')}
        aria-label={__('Edit %{name}', { name: title })}
        onAction={() => modal.navigateTo()}
      />
    }
  >
    <DescriptionList rowGap={12}>
      {rows.map(([name, value]) => (
        <DescriptionList.Item key={name} direction="row" title={name} description={value} />
      ))}
    </DescriptionList>
  </SettingsCard>
);

/**
 * The upselling and reassignment modal routes stand behind the same conditions as their cards. A
 * modal opened directly by its URL therefore stays away until its data has arrived, and its form
 * starts from real values.
 */
function SettingsView({ settings }: { settings: OnlineBookingSettings }) {
  const services = useNewestRead('services', readServicesSettings);
  const packages = useNewestRead('packages', readPackagesUpselling);
  const reassigning = useNewestRead('reassignment', readReassignment);
  const memberships = useOnlineMemberships();
  // Runs the three reads again side by side. The upselling modal gets this as onSaved and awaits
  // it, so the cards behind it have been read anew before it closes.
  const reload = () => Promise.all([services, packages, reassigning].map((part) => part.reload()));
  const { data: upselling } = services;
  const { data: reassignment } = reassigning;
  // Undefined means not loaded yet, while false is a loaded answer. The checks below therefore
  // compare with undefined; a plain truth test would hide the upselling card whenever packages are
  // switched off.
  const packagesUpsellingEnabled = packages.data?.packagesUpsellingEnabled;
  // With the switch off, stored addresses are ignored. With it on but no addresses stored, the
  // join gives an empty string, and the row falls back to "Off" in both cases.
  const emails = settings.snCustomEnabled ? settings.snCustomEmails.join(comma()) : '';
  // spanBeforeStart is fed minutes, so the notice in seconds is divided by 60 first (7200 becomes
  // 120), while the cancellation time is passed as it is. paidPlanName stays undefined until the
  // memberships are loaded; after that it is the name of the plan with the stored id, or "No
  // longer sold online" when the list lacks that id. The "Photos from" row is added only while
  // team photos are displayed, since the count says nothing otherwise.
  return (
    <>
      <ImportantInfoSection marketplaceInfo={settings.marketplaceInfo} />
      <Card
        title={__('Booking window')}
        modal={BookingWindowModal}
        rows={[
          [__('Clients can book until'), spanBeforeStart(settings.advanceNoticeTimeInSeconds / 60)],
          [__('Clients can book up to'), monthsAhead(settings.widgetMaxAdvanceTimeInMonths)],
          [__('Clients can cancel until'), spanBeforeStart(settings.advanceTimeInMinutes)],
        ]}
      />
      {upselling && packagesUpsellingEnabled !== undefined && (
        <Card
          title={__('Upselling')}
          description={__('Choose what else to offer clients while they book.')}
          modal={UpsellingModal}
          rows={[
            [__('Services'), onOrOff(upselling.serviceUpsellingEnabled)],
            [
              __('Memberships'),
              getMembershipUpsellingLabel({
                isUpsellingEnabled: upselling.paidPlansUpsellingEnabled,
                upsellingType: upselling.paidPlansUpsellingType,
                paidPlanName:
                  memberships.data &&
                  (memberships.data.find(({ id }) => id === upselling.paidPlansUpsellingPlanId)?.name ??
                    __('No longer sold online')),
              }),
            ],
            [__('Packages'), onOrOff(packagesUpsellingEnabled)],
          ]}
        />
      )}
      {reassignment && (
        <Card
          title={__('Dynamic reassignment')}
          description={__('Appointments can move to another team member to make room for new ones.')}
          modal={ReassignmentModal}
          rows={[
            ...REASSIGNMENT_OPTIONS.map(
              ({ value, label }) => [label(), onOrOff(reassignment[value])] as [string, string],
            ),
            [__('Lead time'), getLeadTimeLabel(reassignment.leadTimeMinutes)],
          ]}
        />
      )}
      <Card
        title={__('Booking notifications')}
        description={__('Choose who gets an email about online bookings.')}
        modal={NotificationsModal}
        rows={[
          [__('The team member'), onOrOff(settings.snMembersEnabled)],
          [__('Other recipients'), emails || onOrOff(false)],
        ]}
      />
      <Card
        title={__('Booking page')}
        description={__('Choose what clients see when they book online.')}
        modal={WidgetDisplayModal}
        rows={[
          ...WIDGET_DISPLAY_FIELDS.map(
            ({ name, label }) => [label(), onOrOff(settings[name])] as [string, string],
          ),
          [__('Returning clients are booked with'), STICKY_OPTIONS[settings.stickyBookingSetting]()],
        ]}
      />
      <Card
        title={__('Team members')}
        description={__('Choose what clients see about your team on your marketplace profile.')}
        modal={TeamDisplayModal}
        rows={[
          ...TEAM_DISPLAY_FIELDS.map(
            ({ name, label }) => [label(), onOrOff(settings[name])] as [string, string],
          ),
          ...(settings.displayTeamMembersPortfolioImages
            ? [
                [
                  __('Photos from'),
                  n__(
                    '%{count} team member',
                    '%{count} team members',
                    settings.portfolioAllowedEmployeeIds.length,
                  ),
                ] as [string, string],
              ]
            : []),
        ]}
      />

      <EditImportantInfoModal.Route marketplaceInfo={settings.marketplaceInfo} />
      <BookingWindowModal.Route settings={settings} />
      {upselling && packagesUpsellingEnabled !== undefined && (
        <UpsellingModal.Route
          upselling={toUpsellingValues(upselling, packagesUpsellingEnabled)}
          memberships={memberships}
          onSaved={reload}
        />
      )}
      {reassignment && <ReassignmentModal.Route reassignment={reassignment} />}
      <NotificationsModal.Route settings={settings} />
      <WidgetDisplayModal.Route settings={settings} />
      <TeamDisplayModal.Route settings={settings} />
    </>
  );
}

/** The seven forms of online booking. */
export default function OnlineBookingSettingsPage() {
  // The record may already be in the store from an earlier visit, in which case the page can show
  // it at once while the load runs.
  const settings = useSelector(getOnlineBookingSettings);
  const { error, retry } = useLoadOnMount(readOnlineBookingSettings);
  // An error counts only when there is nothing to show, so a failed refresh leaves the stored
  // settings on screen. This check has to come before the skeleton: both conditions hold when the
  // first load fails, and the skeleton would then hide the retry.
  if (error && !settings) return <SettingsErrorPlaceholder onRetry={retry} />;
  // Past this line the settings are present, so SettingsView needs no empty case.
  if (!settings) return <SettingsPageSkeleton.Page variant="article" />;
  return (
    <SettingsSubpage title={__('Online booking')} description={__('How clients book online')}>
      <SettingsView settings={settings} />
    </SettingsSubpage>
  );
}
