/*
 * The fields of the blocked time form, bound to the form state around them. Team members and
 * resources share most of them; the type tiles and the choice about online booking are left out
 * for resources. Two fields also change others: a new start time moves the end time, and a new
 * date can move the weekday of the repetition.
 */
import { useSelector } from 'react-redux';
import { DayField, fieldPair, TimeField } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { dayKeyOf } from '#src/calendar/shifts/shiftRules.ts';
import { __ } from '#src/calendar/texts.ts';
import { useResourcesList, useSetResourcesLocation } from '#src/catalog/shared/locationResources.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { AutocompleteMultiSelect } from '#src/design-system/multi-select/AutocompleteMultiSelect.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TeamMembersSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import type { BlockedTimeType } from './blockedTimeTypes.ts';
import { type BlockedTimeValues, endTimeAfter } from './blockedTimeValues.ts';
import { RepeatFields } from './RepeatFields.tsx';
import { TypeTiles } from './TypeTiles.tsx';

const Fields = FormBinding.of<BlockedTimeValues>();

interface BlockedTimeFieldsProps {
  isResource: boolean;
  locationId: string;
  types: readonly BlockedTimeType[];
}

export function BlockedTimeFields({ isResource, locationId, types }: BlockedTimeFieldsProps) {
  const { values, setFieldValue } = Fields.useFormContext();

  // Moves the end along with the start. From 12:00–12:30, a new start of 14:00 gives a length of
  // 1800 seconds and an end of 14:30. `values` still holds the old start here, which the length
  // depends on. If the end isn't after the start, there is no length to keep and the end stays as
  // it is.
  function keepLength(startTime: string) {
    const length = hmsToSeconds(values.endTime) - hmsToSeconds(values.startTime);
    if (length > 0) void setFieldValue('endTime', endTimeAfter(startTime, length));
  }

  // The weekday follows the date only while it is the single one chosen and matches the old date.
  // Monday alone becomes Wednesday when the date moves from a Monday to a Wednesday; Monday and
  // Thursday together were picked on purpose and stay.
  function followWeekDay(date: string) {
    if (values.weekDays.join() === dayKeyOf(values.startDate))
      void setFieldValue('weekDays', [dayKeyOf(date)]);
  }

  return (
    <>
      {!isResource && <TypeTiles types={types} />}
      <Fields.TextField
        name="title"
        label={__('Title')}
        placeholder={__('e.g. lunch meeting')}
        maxLength={100}
      />
      <DayField<BlockedTimeValues> name="startDate" label={__('Date')} onChange={followWeekDay} />
      <div className={fieldPair}>
        <TimeField<BlockedTimeValues> name="startTime" label={__('Start time')} onChange={keepLength} />
        <TimeField<BlockedTimeValues> name="endTime" label={__('End time')} />
      </div>
      {isResource ? <ResourcesField locationId={locationId} /> : <TeamField locationId={locationId} />}
      <RepeatFields />
      <Fields.TextArea name="note" label={__('Note')} maxLength={255} />
      {!isResource && (
        <Fields.SingleCheckboxField
          name="allowOnlineBooking"
          label={__('Allow online booking during blocked time')}
        />
      )}
    </>
  );
}

function MembersField({
  name,
  label,
  options,
}: {
  name: 'employeeIds' | 'resourceIds';
  label: string;
  options: readonly { id: string; name: string }[];
}) {
  // A field without a value counts as nothing selected.
  const { value = [], error, setValue } = Fields.useFormField(name);
  return (
    <AutocompleteMultiSelect
      name={name}
      label={label}
      value={value}
      error={error}
      placeholder={__('Search')}
      onChange={setValue}
    >
      {options.map((option) => (
        <AutocompleteMultiSelect.Option key={option.id}>{option.name}</AutocompleteMultiSelect.Option>
      ))}
    </AutocompleteMultiSelect>
  );
}

function TeamField({ locationId }: { locationId: string }) {
  // The initial values, not the current ones: somebody who already had this blocked time stays in
  // the list after being deselected and can be picked again.
  const { employeeIds } = Fields.useFormContext().initialValues;
  // Those people are listed even if they have been deleted or no longer belong to the location.
  // Anybody else must be active and work there.
  const team = useSelector(employeeSelectors.getEmployeeList).filter(
    ({ id, locations, deletedAt }) =>
      employeeIds.includes(id) || (!deletedAt && locations.includes(locationId)),
  );
  const { value = [], error, setValue } = Fields.useFormField('employeeIds');
  return (
    <TeamMembersSelect
      label={__('Team members')}
      people={team}
      value={value}
      error={error}
      onChange={setValue}
    />
  );
}

function ResourcesField({ locationId }: { locationId: string }) {
  useSetResourcesLocation(locationId);
  return <MembersField name="resourceIds" label={__('Resources')} options={useResourcesList(locationId)} />;
}
