/*
 * Offers the team members to whom a row of a sale can be given. The list comes from the store: the
 * current employee first, then everybody else who isn't deleted and works at the sale's location,
 * less those already selected in the form. With a loading text, a static field stands in for the
 * picker.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { LoadingStaticField } from '#src/checkout/refund/refundPlaceholders.tsx';
import { __ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';

interface PosEmployeeSelectFieldProps {
  name?: string;
  label: string;
  locationId?: string | null;
  onChange: (employeeId: number) => void;
  loadingText?: string;
  /** The team members already chosen in the form's rows, who can't be chosen again. */
  selectedEmployeesIds?: readonly string[];
  fieldSelectedEmployeeId?: string | null;
}

export function PosEmployeeSelectField({
  locationId,
  onChange,
  loadingText,
  selectedEmployeesIds = [],
  fieldSelectedEmployeeId: chosenId,
  ...field
}: PosEmployeeSelectFieldProps) {
  const everybody = useSelector(employeeSelectors.getEmployeeList);
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  // Also false without a location id. In both cases the filter below doesn't look at where people
  // work.
  const isOpen = useSelector(locationSelectors.getExistingLocationList).some(({ id }) => id === locationId);
  useEffect(() => {
    if (!locationId) console.warn('[POS] Empty locationId in employee select field.');
  }, [locationId]);
  // This return has to stay below the hooks, since React needs them to run in the same order on
  // each render.
  if (loadingText)
    return <LoadingStaticField label={field.label} name={field.name ?? ''} loadingText={loadingText} />;

  // Since the sale's location has closed, its people work elsewhere.
  const team = everybody.filter(
    ({ id, deletedAt, locations }) =>
      id !== me?.id && !deletedAt && (!locationId || !isOpen || locations.includes(locationId)),
  );
  // `flat` removes the empty array that stands in for a missing current employee, leaving just the
  // team. The current employee skips the deletion and location checks above, but not the check for
  // being selected already.
  const free = [me ?? [], team].flat().filter(({ id }) => !selectedEmployeesIds.includes(id));
  return (
    <TeamMemberSelect
      {...field}
      people={free}
      value={chosenId ?? undefined}
      onChange={(id) => onChange(Number(id))}
    />
  );
}
