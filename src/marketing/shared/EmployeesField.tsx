import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import type { Selection } from '#src/marketing/wire.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { SelectionField } from '#src/shared-ui/pickers/SelectionField.tsx';

// The server reads an empty list as everybody, so one person is required.
const validate = ({ all, ids }: Selection) =>
  all || ids.length ? undefined : __('Choose at least one team member');

/** The team members to whom a price applies. */
export function EmployeesField<Values>({ name }: { name: FieldName<Values> }) {
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  return (
    <SelectionField
      name={name}
      label={__('Team members')}
      placeholder={__('Select team members')}
      allLabel={__('All team members')}
      describeCount={(count) => n__('%{count} team member', '%{count} team members', count)}
      options={team.map((employee) => ({
        id: employee.id,
        name: employee.name,
        picture: <EmployeeAvatar employeeId={employee.id} size="m" withOutline={false} />,
      }))}
      validate={validate}
    />
  );
}
