/*
 * Shows the pay run settings: the current period and schedule, a scheduled change if there is one,
 * and the fees. One read supplies the periods and both schedules, and the page hands them on to
 * the edit modal, whose save calls the same reload. The fees card reads its own data, so it loads
 * and fails independently of the rest.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { __ } from '#src/team/texts.ts';
import { FeesCard } from './FeesCard.tsx';
import { PayRunSettingsEditModal } from './PayRunSettingsEditModal.tsx';
import { usePayRunSettings } from './payRunSettings.ts';
import type { PayRunSettings } from './payRunSettingsValues.ts';
import { describePeriod, describeStart, frequencyLabels } from './periodWords.ts';

/**
 * Used for the current and the scheduled settings alike, so the two cards describe a schedule in
 * the same words. A missing frequency is looked up as an empty key, which has no label, so the
 * description stays undefined.
 */
const Rhythm = ({ settings }: { settings: PayRunSettings }) => (
  <>
    <DescriptionList.Item
      direction="row"
      title={__('Frequency')}
      description={frequencyLabels()[settings.periodFrequency ?? '']}
    />
    <DescriptionList.Item
      direction="row"
      title={__('Periods start on')}
      description={describeStart(settings)}
    />
  </>
);

export default function PayRunSettingsPage() {
  // The error is used only when there are no current settings to show. A read that succeeds but
  // brings no current setting ends at the same placeholder.
  const { currentSettings, nextSettings, currentPeriod, loading, error, reload, retry } = usePayRunSettings();
  // A function, called below only for a scheduled change that has no start date of its own; such a
  // change is shown as starting today.
  const { today } = useBusinessFormats();
  // Has to come before the check for missing settings, since these are also null during the first
  // load and the error placeholder would flash up.
  if (loading) return <SettingsPageSkeleton.Page variant="article" />;
  // If the settings can't be loaded they can't be edited, since the form would start with the wrong values.
  if (!currentSettings) return <SettingsErrorPlaceholder error={error} onRetry={retry} />;

  // From here on currentSettings is known to be set, which the edit modal relies on. The modal's
  // route is part of the page, so its settings are replaced when the page reloads.
  return (
    <SettingsSubpage
      title={__('Pay runs')}
      description={__('How often your team is paid, and what is deducted')}
    >
      <SettingsCard
        title={__('Pay periods')}
        titleSuffix={<Link text={__('Edit')} onAction={() => PayRunSettingsEditModal.navigateTo()} />}
      >
        <DescriptionList>
          {currentPeriod && (
            <DescriptionList.Item
              direction="row"
              title={__('Current period')}
              description={describePeriod(currentPeriod)}
            />
          )}
          <Rhythm settings={currentSettings} />
        </DescriptionList>
      </SettingsCard>
      {nextSettings && (
        <SettingsCard
          title={__('Scheduled change')}
          description={__('From %{date}', { date: formatDate(nextSettings.validFrom ?? today()) })}
        >
          <DescriptionList>
            <Rhythm settings={nextSettings} />
          </DescriptionList>
        </SettingsCard>
      )}
      <FeesCard />
      <PayRunSettingsEditModal.Route settings={nextSettings} current={currentSettings} onSaved={reload} />
    </SettingsSubpage>
  );
}
