/*
 * Shows the business's timesheet settings and lets them be edited in a modal with its own route.
 * The page loads the settings through useProviderSettings and hands them, with reload, to the
 * modal. The form there saves first, reloads next and closes last, so the page under it ends up
 * with the stored values.
 */
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __ } from '#src/team/texts.ts';
import { PROXIMITY_DISTANCE_OPTIONS, type TimesheetSettings } from '#src/team/wire.ts';
import { readProviderSettings, updateProviderSettings, useProviderSettings } from './providerSettings.ts';

const Fields = FormBinding.of<TimesheetSettings>();

/**
 * Uses the same read function as the page, so the form and the page fill gaps with the same
 * defaults. It stands outside the component to stay the same object across renders.
 */
const STORED = { read: readProviderSettings, tables: ['timesheetSettings'] as const };

/**
 * Shared by the options in the form and the row on the page, so that a distance reads alike in
 * both.
 */
const formatMetres = (metres: number) => formatNumber(metres, { style: 'unit', unit: 'meter' });

interface EditProps extends RoutedModalProps {
  settings: TimesheetSettings;
  /**
   * Comes from the page's own useProviderSettings, so calling it in the modal renews what the page
   * shows.
   */
  reload: () => Promise<void>;
}

function EditTimesheetSettings({ settings, reload, closeModal }: EditProps) {
  // A failed update ends in the catch, so the returned promise resolves in that case too and the
  // modal stays open.
  async function save(values: TimesheetSettings) {
    try {
      await updateProviderSettings(values);
    } catch {
      return; // An error has been shown, and the form keeps its values.
    }
    // Waiting for the reload before closing keeps the old values from showing on the page once the
    // modal is gone. If the reload rejects, closeModal isn't reached.
    await reload();
    closeModal();
  }

  // The render function gets the current form values, so the list of distances comes and goes with
  // the proximity switch before anything is saved.
  return (
    <FormBinding initialValues={settings} stored={STORED} onSubmit={save}>
      {({ values }) => (
        <SettingsModalForm title={__('Timesheets settings')} width="medium" onClose={closeModal}>
          <Fields.SwitchField
            switchPosition="right"
            name="autoClockIn"
            label={__('Automatic clock-in')}
            description={__('Team members are clocked in when their shift starts.')}
          />
          <Fields.SwitchField
            switchPosition="right"
            name="autoClockOut"
            label={__('Automatic clock-out')}
            description={__('Team members are clocked out when their shift ends.')}
          />
          <Fields.SwitchField
            switchPosition="right"
            name="autoManageBreaks"
            label={__('Automatic breaks')}
            description={__('Planned breaks start and end automatically.')}
          />
          <Fields.SwitchField
            switchPosition="right"
            name="proximityControl"
            label={__('Proximity control')}
            description={__('Team members can clock in and out only near the location.')}
          />
          {values.proximityControl && (
            <Fields.Select name="proximityDistanceMeters" label={__('Maximum distance')}>
              {PROXIMITY_DISTANCE_OPTIONS.map((metres) => (
                <Select.Option key={metres} value={metres}>
                  {formatMetres(metres)}
                </Select.Option>
              ))}
            </Fields.Select>
          )}
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

/**
 * Gives the two parts used by the page: navigateTo for the Edit link, and Route, which takes
 * settings and reload while closeModal is supplied by the routing.
 */
const TimesheetSettingsModal = createModalRoute(EditTimesheetSettings, 'edit');

export default function TimesheetSettingsPage() {
  const { settings, loading, reload, retry } = useProviderSettings();
  // This check has to come first. During the first load there are no settings yet, and the next
  // line would show the error placeholder.
  if (loading) return <SettingsPageSkeleton.Page variant="article" />;
  // The read fills in defaults when nothing has been stored, so missing settings at this point
  // mean that the read failed.
  if (!settings) return <SettingsErrorPlaceholder onRetry={retry} />;

  const { autoClockIn, autoClockOut, autoManageBreaks, proximityControl, proximityDistanceMeters } = settings;
  // Each pair is a title and its state. The title is also the React key of the row, so no two
  // switches may share one.
  const switches: [string, boolean][] = [
    [__('Automatic clock-in'), autoClockIn],
    [__('Automatic clock-out'), autoClockOut],
    [__('Automatic breaks'), autoManageBreaks],
    [__('Proximity control'), proximityControl],
  ];
  // The modal route is rendered only after the early returns above, so the form can't start
  // without loaded settings. The distance row needs proximity control to be on: with nothing
  // stored, the distance is 50 but no row shows it.
  return (
    <SettingsSubpage title={__('Timesheets')} description={__('How your team’s working hours are recorded')}>
      <SettingsCard
        title={__('Clocking in and out')}
        titleSuffix={<Link text={__('Edit')} onAction={() => TimesheetSettingsModal.navigateTo()} />}
      >
        <DescriptionList>
          {switches.map(([title, isOn]) => (
            <DescriptionList.Item
              key={title}
              direction="row"
              title={title}
              description={<FormStructure.Section.OnOffTag isOn={isOn} />}
            />
          ))}
          {proximityControl && (
            <DescriptionList.Item
              direction="row"
              title={__('Maximum distance')}
              description={formatMetres(proximityDistanceMeters)}
            />
          )}
        </DescriptionList>
      </SettingsCard>
      <TimesheetSettingsModal.Route settings={settings} reload={reload} />
    </SettingsSubpage>
  );
}
