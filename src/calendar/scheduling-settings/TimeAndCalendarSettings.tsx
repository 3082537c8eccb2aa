/*
 * Shows and saves the form for the time format, the first weekday and the calendar's display
 * options. The values live in two places, the provider in the Redux store and
 * calendarProviderSettingsStore, and storedValues merges them into one flat form shape. On submit,
 * save splits them again: a JSON:API patch takes the time format, weekday and colour source, then
 * a GraphQL mutation takes the switches. The mutation's answer goes back into the calendar store.
 * The page loads the calendar settings before it renders the form, because the initial values are
 * read straight from the stores.
 */
import {
  type CalendarProviderSettings,
  calendarProviderSettingsStore,
} from '#src/calendar/data/calendarProviderSettingsStore.ts';
import { tellServer } from '#src/calendar/data/workingTimeChanges.ts';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { __ } from '#src/calendar/texts.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { handleSettingsError } from '#src/settings/shared/handleSettingsError.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { calendar_updateCalendarProviderSettings } from './scheduling.graphql.ts';

const Fields = FormBinding.of<Values>();

/**
 * Used both as the URL of the request and as the type inside its body, so a change here affects
 * both.
 */
const COMMAND = 'provider-time-and-calendar-settings-update-requests';

const { patchTimeAndCalendarSettings } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          timeAndCalendarSettings: {
            url: COMMAND,
            operations: [
              [
                'single-update',
                {
                  actionName: 'patchTimeAndCalendarSettings',
                  // The action is called with one argument, the complete JSON:API document, which
                  // is passed on unchanged as the body.
                  makeApiParams: ([body]: [body: unknown]) => ({ httpMethod: 'patch', body }),
                },
              ],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'time-and-calendar-api',
  ),
);

/**
 * A function rather than a constant, so that the labels are translated when the form renders and
 * not once when the module loads.
 */
const CALENDAR_TIME_FORMAT_OPTIONS = () => [
  { value: '12h', label: __('12 hours (e.g. 9:00pm)') },
  { value: '24h', label: __('24 hours (e.g. 21:00)') },
];

/**
 * The values are in the upper case that the calendar store uses. The patch wants lower case, so
 * save sends SERVICE_GROUP as service_group.
 */
const APPOINTMENT_COLOR_SOURCE_OPTIONS = () => [
  { value: 'EMPLOYEE', label: __('Team member') },
  { value: 'SERVICE_GROUP', label: __('Category') },
  { value: 'STATUS', label: __('Status') },
];

/**
 * The weekday is a string here because it is a form value; storedValues and save convert it from
 * and to a number.
 */
type Values = Omit<CalendarProviderSettings, '__typename'> & { timeFormat: string; weekStart: string };

/**
 * Takes a snapshot of both stores without subscribing to them. Fields are picked one by one, so
 * that nothing else in the calendar store, such as __typename, gets into the form and from there
 * into the mutation's input. A first day with index 1 becomes '1', and save turns it back into 1.
 */
function storedValues(): Values {
  const state = store.getState();
  const calendar = calendarProviderSettingsStore.getState();
  return {
    appointmentColorSource: calendar.appointmentColorSource,
    displayProcessingTimeSegments: calendar.displayProcessingTimeSegments,
    highlightBlockedTimeSegments: calendar.highlightBlockedTimeSegments,
    showCrossLocationBookings: calendar.showCrossLocationBookings,
    timeFormat: providerSelectors.isProviderTimeFormat24h(state) ? '24h' : '12h',
    weekStart: String(providerSelectors.getProviderFirstDayOfWeekIndex(state)),
  };
}

const STORED = {
  async read() {
    // Both sources must have been read again before the snapshot is taken, or it would mix fresh
    // values with old ones.
    await Promise.all([providerApi.readProvider(), calendarProviderSettingsStore.fetch()]);
    return storedValues();
  },
  tables: ['businesses'] as const,
};

async function save(values: Values, { resetForm }: FormHelpers<Values>) {
  // The rest object holds what the mutation receives: the two time segment switches and
  // showCrossLocationBookings. A field added to Values ends up there too, unless it is taken out
  // by name here.
  const { timeFormat, weekStart, appointmentColorSource, ...switches } = values;
  const attributes = {
    timeFormat,
    weekStart: Number(weekStart),
    appointmentColorSource: appointmentColorSource.toLowerCase(),
  };
  // The requests run one after the other, so the mutation isn't sent when the patch fails.
  try {
    await patchTimeAndCalendarSettings({ data: { type: COMMAND, id: null, attributes } });
    const answer = await tellServer(calendar_updateCalendarProviderSettings, { input: switches });
    // Puts the server's version of the settings into the store, so that its readers get the new
    // values without another fetch.
    calendarProviderSettingsStore.setState(answer.updateCalendarProviderSettings.calendarProviderSettings);
  } catch (error) {
    // Returning here skips the success message and the reset, so the form keeps the user's edits.
    return handleSettingsError(error, __('Oops, something went wrong'));
  }
  toastService.addSuccessToast(__('Account settings updated'));
  // Makes the saved values the form's new starting point. Without this the form would stay dirty
  // and the prompt about unsaved changes would still appear after saving.
  resetForm({ values });
}

export default function TimeAndCalendarSettings() {
  // Loads the calendar settings only. The time format and first weekday come from whatever
  // provider data the Redux store already holds.
  const { loading, error, retry } = useLoadOnMount(calendarProviderSettingsStore.fetch);
  // The flag hides just the switch. The value stays in the form and is still sent with each save.
  const offersOtherLocations = useFlag('DOLWEN_SHOW_CROSS_LOCATION_BOOKINGS_SETTINGS');
  if (loading) return <SettingsPageSkeleton.Page variant="article" />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;

  // The position of a day in WEEK_DAYS is what gets saved as the first weekday, so that list has
  // to keep the same order as the index from getProviderFirstDayOfWeekIndex.
  return (
    <SettingsSubpage
      title={__('Time and calendar')}
      description={__('How times and appointments appear for your whole team')}
    >
      <FormBinding<Values> initialValues={storedValues()} stored={STORED} onSubmit={save}>
        {({ dirty }) => (
          <FormBinding.Form css={{ display: 'grid', gap: '250' }}>
            <SettingsCard title={__('Date and time')}>
              <Fields.RadioMultipleField
                name="timeFormat"
                label={__('Time format')}
                options={CALENDAR_TIME_FORMAT_OPTIONS()}
              />
              <Fields.Select name="weekStart" label={__('First day of the week')}>
                {WEEK_DAYS.map((day, index) => (
                  <Select.Option key={day} value={index}>
                    {weekdayName(day)}
                  </Select.Option>
                ))}
              </Fields.Select>
            </SettingsCard>
            <SettingsCard title={__('Calendar')}>
              <Fields.RadioMultipleField
                name="appointmentColorSource"
                label={__('Color appointments by')}
                options={APPOINTMENT_COLOR_SOURCE_OPTIONS()}
              />
              <Fields.SwitchField
                switchPosition="right"
                name="displayProcessingTimeSegments"
                label={__('Display processing time within appointments')}
              />
              <Fields.SwitchField
                switchPosition="right"
                name="highlightBlockedTimeSegments"
                label={__('Highlight blocked time within appointments')}
              />
              {offersOtherLocations && (
                <Fields.SwitchField
                  switchPosition="right"
                  name="showCrossLocationBookings"
                  label={__('Show when team members work at other locations')}
                />
              )}
            </SettingsCard>
            <Flex justifyContent="flex-end">
              <FormSubmitButton>{__('Save')}</FormSubmitButton>
            </Flex>
            <UnsavedChangesPrompt promptWhen={dirty} basePath={SETTINGS_PATHS.TIME_AND_CALENDAR} />
          </FormBinding.Form>
        )}
      </FormBinding>
    </SettingsSubpage>
  );
}
