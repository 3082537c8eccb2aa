import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { __ } from '#src/marketing/texts.ts';
import type { Selection } from '#src/marketing/wire.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { useFormField } from '#src/shared-ui/forms/withFormField.tsx';
import { TeamMembersSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';

// The server reads an empty list as everybody, so one person is required.
const validate = ({ all, ids }: Selection) =>
  all || ids.length ? undefined : __('Choose at least one team member');

/** The team members to whom a price applies. Ticking everybody includes whoever joins later. */
export function EmployeesField<Values>({ name }: { name: FieldName<Values> }) {
  const everybody = useSelector(employeeSelectors.getPresentEmployeeList).map(({ id }) => id);
  const { value, error, setValue, setTouched } = useFormField<Selection>(name, { validate });

  function choose(ids: string[]) {
    const isAll = everybody.length > 0 && everybody.every((id) => ids.includes(id));
    setValue(isAll ? { all: true, ids: [] } : { all: false, ids });
  }
  return (
    <TeamMembersSelect
      name={name}
      label={__('Team members')}
      value={value?.all ? everybody : (value?.ids ?? [])}
      error={error}
      onChange={choose}
      onBlur={setTouched}
    />
  );
}
