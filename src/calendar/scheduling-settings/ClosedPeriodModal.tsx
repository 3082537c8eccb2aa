/*
 * Provides the modal that creates or edits a closed period. Its route parameter is either a day,
 * which starts a new period, or the id of an existing one. The form's values are read first, from
 * the day or from the store after a reload, and the form appears once they are there. Saving asks
 * about bookings in the way when the dates or locations call for it.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { DayField, dayPair, isDay } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { confirmOverBookings } from '#src/calendar/shifts/confirmOverBookings.ts';
import { EditorWaiting } from '#src/calendar/shifts/shiftNotes.tsx';
import { validateEndDateAfterStart } from '#src/calendar/shifts/shiftRules.ts';
import { __ } from '#src/calendar/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { store } from '#src/core/store/store.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { LocationChecklist } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { type ClosedDate } from './ClosedDate.ts';
import { closedDateSelectors } from './closedDateSelectors.ts';
import { confirmClosedPeriodDeletion, readAllClosedDates, saveClosedPeriod } from './closedPeriods.ts';

const Fields = FormBinding.of<Values>();

/**
 * The id is left out because it comes from the route and is passed to saveClosedPeriod separately.
 */
type Values = Omit<ClosedDate, 'id'>;

function ClosedPeriodLocationsField({ selectedLocations }: { selectedLocations: readonly string[] }) {
  const existing = useSelector(locationSelectors.getExistingLocationList);
  const { values, setValues } = Fields.useFormContext();
  const { error } = Fields.useFormField('locations', {
    validate: (ids: string[]) => (ids.length ? undefined : __('Choose at least one location')),
  });
  const ids = existing.map(({ id }) => id);
  const reachable = useReachableLocations();
  // Locations that exist but that the user can't reach are shown as fixed entries marked “No
  // access”.
  const closedIds = ids.filter((id) => !reachable.some((location) => location.id === id));
  // allLocations is worked out again on each change, so that it agrees with the list. With three
  // existing locations, choosing two makes it false, and adding the third makes it true.
  return (
    <LocationChecklist
      label={__('Locations')}
      fixedIds={closedIds}
      describe={closedIds.length ? (id) => (closedIds.includes(id) ? __('No access') : undefined) : undefined}
      error={error}
      value={selectedLocations}
      onChange={(locations) =>
        void setValues({ ...values, locations, allLocations: ids.every((id) => locations.includes(id)) })
      }
    />
  );
}

async function readValues(idOrDay: string, reachable: readonly string[]): Promise<Values> {
  const existing = locationSelectors.getExistingLocationList(store.getState()).map(({ id }) => id);
  // A new period begins and ends on the given day and covers the locations the user can reach. It
  // counts as closing all locations only when that is as many as exist.
  if (isDay(idOrDay))
    return {
      start: idOrDay,
      end: idOrDay,
      description: '',
      allLocations: reachable.length === existing.length,
      locations: [...reachable],
    };
  // The store is read after this load has finished, so a period that wasn't in it before can be
  // found.
  await readAllClosedDates();
  const known = closedDateSelectors.getClosedDate(store.getState(), idOrDay);
  // A period that is still not found ends the load with an error, which the modal shows in place
  // of the form.
  if (!known) throw GONE;
  const { start, end, description, allLocations } = known;
  // With allLocations the list is filled with each existing location, so the checklist shows them
  // ticked. Filtering the existing ones also keeps their order.
  const locations = existing.filter(
    (id) => allLocations || known.locations.some((location) => location.id === id),
  );
  return { start, end, description, allLocations, locations };
}

/**
 * The message is placed under the end date, whichever of the two dates was changed.
 */
function validate({ start, end }: Values) {
  const error = validateEndDateAfterStart(end, start);
  return error ? { end: error } : undefined;
}

function ClosedPeriodForm({
  match: {
    params: { idOrDay = '' },
  },
  closeModal,
}: RoutedModalProps) {
  const reachable = useReachableLocations().map((location) => location.id);
  const { data, error, retry } = useLoadOnMount(() => readValues(idOrDay, reachable));
  // From here on, an undefined id means that a new period is being created.
  const id = isDay(idOrDay) ? undefined : idOrDay;
  const title = id ? __('Edit closed period') : __('Add a closed period');
  // An existing period shows the waiting modal at once. For a new one nothing is shown until the
  // values are there, unless loading fails.
  if (!data)
    return (
      (id || Boolean(error)) && (
        <EditorWaiting title={title} error={error} onRetry={retry} onClose={closeModal} />
      )
    );

  // The description is left out, so correcting only that text skips the question about bookings. A
  // new period has no id and so never counts as unchanged.
  const isSameTime = ({ start, end, locations }: Values) =>
    id && deepEqual([start, end, locations], [data.start, data.end, data.locations]);
  const save = saveAndClose<Values>({
    confirm: async (values) =>
      isSameTime(values) ||
      confirmOverBookings({ locations: values.locations, startDate: values.start, endDate: values.end }),
    save: (values) => saveClosedPeriod(id, values),
    done: __('Closed period saved'),
    close: closeModal,
  });
  // When the start moves past the end, the end follows: for 24 to 25 December, a start on the 28th
  // also sets the end to the 28th. An earlier start leaves the end alone. Days such as
  // "2026-12-28" sort correctly as text.
  return (
    <FormBinding
      initialValues={data}
      stored={id ? { read: () => readValues(id, reachable), tables: ['closedDates'] } : undefined}
      validate={validate}
      onSubmit={save}
    >
      {({ values, setFieldValue }) => (
        <SettingsModalForm
          title={title}
          description={__('No one is scheduled on these days, and clients can’t book online.')}
          width="medium"
          isEdit={Boolean(id)}
          onDelete={async () => id && (await confirmClosedPeriodDeletion(id)) && closeModal()}
          onClose={closeModal}
        >
          <div className={dayPair}>
            <DayField<Values>
              name="start"
              label={__('Start date')}
              onChange={(day) => day > values.end && void setFieldValue('end', day)}
            />
            <DayField<Values> name="end" label={__('End date')} />
          </div>
          <Fields.TextField
            name="description"
            label={__('Description')}
            placeholder={__('e.g. Public holiday')}
            maxLength={100}
          />
          <ClosedPeriodLocationsField selectedLocations={values.locations} />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

/** With a date instead of an id, the modal creates a closed period that begins on that date. */
export const ClosedPeriodModal = createModalRoute(ClosedPeriodForm, 'closed-period', 'idOrDay');
