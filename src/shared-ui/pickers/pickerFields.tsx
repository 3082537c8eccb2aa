// The pickers of people and locations as fields of a form.
import type { ComponentProps } from 'react';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { store } from '#src/core/store/store.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { type FieldRules, useFormField } from '#src/shared-ui/forms/withFormField.tsx';
import { LocationChecklist, LocationSelect } from './LocationPicker.tsx';
import { TeamMemberChecklist, TeamMemberSelect } from './TeamMemberPicker.tsx';

/**
 * A picker's props without those that the form supplies. The name is added again in FieldProps,
 * where it must be a field of the form's values.
 */
type OwnLook<Picker extends (props: never) => unknown> = Omit<
  Parameters<Picker>[0],
  'name' | 'value' | 'error' | 'onChange' | 'onBlur' | 'ref'
>;

type FieldProps<Values, Picker extends (props: never) => unknown, Value> = OwnLook<Picker> &
  Pick<FieldRules, 'validate'> & {
    name: FieldName<Values>;
    /** Called after the form has stored the value. */
    onChange?: (value: Value) => void;
  };

/**
 * Functions rather than lists, so the store is read when the names are needed and the fields don't
 * subscribe to it.
 */
const namesOf = {
  people: () =>
    employeeSelectors.getEmployeeList(store.getState()).map(({ id, name }) => ({ value: id, label: name })),
  locations: () =>
    locationSelectors
      .getLocationList(store.getState())
      .map((place) => ({ value: place.id, label: teamNameOf(place) })),
};

/**
 * What the four fields below pass on to the form; the remaining props go to the picker itself.
 */
interface Bound<Value> {
  name: string;
  label?: ComponentProps<typeof LocationChecklist>['label'];
  validate?: FieldRules['validate'];
  onChange?: (value: Value) => void;
}

/** The names are for the question about two people's changes. */
function useBoundPicker<Value>(
  { name, label, validate, onChange }: Bound<Value>,
  kind: keyof typeof namesOf,
) {
  const { value, error, setValue, setTouched } = useFormField<Value>(name, {
    validate,
    // Given as a function, so the options aren't gathered on each render.
    words: () => ({ label, options: namesOf[kind]() }),
  });
  // The form gets the value first, so a caller's onChange may set other fields that depend on it.
  function change(next: Value) {
    setValue(next);
    onChange?.(next);
  }
  // Only the two single-choice fields use setTouched, as their onBlur; the checklists don't pass
  // it on.
  return { value, error, change, setTouched };
}

export function TeamMemberField<Values>({
  validate,
  onChange,
  ...look
}: FieldProps<Values, typeof TeamMemberSelect, string>) {
  // The name is read from `look` and not taken out, so it reaches the picker as well. A value that
  // isn't set needs no fallback here, because TeamMemberSelect turns undefined into an empty
  // string.
  const field = useBoundPicker<string>({ name: look.name, label: look.label, validate, onChange }, 'people');
  return (
    <TeamMemberSelect
      {...look}
      value={field.value}
      error={field.error}
      onChange={field.change}
      onBlur={field.setTouched}
    />
  );
}

export function LocationField<Values>({
  validate,
  onChange,
  ...look
}: FieldProps<Values, typeof LocationSelect, string>) {
  // Differs from the field for a person in the kind, which decides whose names the form is given.
  const field = useBoundPicker<string>(
    { name: look.name, label: look.label, validate, onChange },
    'locations',
  );
  return (
    <LocationSelect
      {...look}
      value={field.value}
      error={field.error}
      onChange={field.change}
      onBlur={field.setTouched}
    />
  );
}

/**
 * Unlike the single-choice field, this one takes the name out, so the checklist doesn't receive
 * it.
 */
export function TeamMembersField<Values>({
  name,
  validate,
  onChange,
  ...look
}: FieldProps<Values, typeof TeamMemberChecklist, string[]>) {
  const field = useBoundPicker<string[]>({ name, label: look.label, validate, onChange }, 'people');
  // The checklist expects an array, so a value that isn't set yet counts as nobody ticked.
  return (
    <TeamMemberChecklist {...look} value={field.value ?? []} error={field.error} onChange={field.change} />
  );
}

export function LocationsField<Values>({
  name,
  validate,
  onChange,
  ...look
}: FieldProps<Values, typeof LocationChecklist, string[]>) {
  // The value is a list of location ids, and each change replaces the whole list in the form.
  const field = useBoundPicker<string[]>({ name, label: look.label, validate, onChange }, 'locations');
  return (
    <LocationChecklist {...look} value={field.value ?? []} error={field.error} onChange={field.change} />
  );
}
