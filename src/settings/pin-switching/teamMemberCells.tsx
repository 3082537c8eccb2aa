/*
 * Draws the parts of an employee's entry in the team list. The block with avatar, name and
 * description also makes up the pressable item for mobile, which hands a press to its `onSelect`.
 * Details that an employee lacks are left out or blank, without a substitute text.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/settings/texts.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';

/**
 * An item in a flex row doesn't shrink below its content by default. A minimum width of 0 lets
 * long text end in an ellipsis instead of stretching the row.
 */
const lines = css({ display: 'grid', minWidth: '0' });

function TeamMemberDescription({ title, deletedAt }: Pick<Employee, 'title' | 'deletedAt'>) {
  // For an archived employee, this note takes the place of the title. Without either, nothing is
  // rendered.
  const text = deletedAt ? __('Archived') : title;
  return (
    text && (
      <Text font="body-s-regular" color="neutralFaded" overflow="ellipsis">
        {text}
      </Text>
    )
  );
}

export const TeamMemberName = ({ id, name, title, deletedAt }: Employee) => (
  <Flex alignItems="center" gap="150">
    <EmployeeAvatar aria-hidden employeeId={id} withOutline={false} />
    <div className={lines}>
      <Text font="body-s-semibold" overflow="ellipsis">
        {name}
      </Text>
      <TeamMemberDescription {...{ title, deletedAt }} />
    </div>
  </Flex>
);

/**
 * A missing number or email leaves no empty line. `bdi` keeps both reading from left to right in a
 * right-to-left language too.
 */
export const StaffOverviewListTableCellContact = ({ email, mobileNumber }: Employee) => (
  <div className={lines}>
    {[mobileNumber, email].filter(Boolean).map((contact) => (
      <Text key={contact} font="body-s-regular" overflow="ellipsis">
        <bdi dir="ltr">{contact}</bdi>
      </Text>
    ))}
  </div>
);

/**
 * Without a start date the cell stays empty, and `formatDate` isn't called.
 */
export const TeamMembersTableCellCreated = ({ employmentStartDate }: Employee) => (
  <Text noWrap>{employmentStartDate && formatDate(employmentStartDate)}</Text>
);

const pressable = css({ paddingBlock: '150', cursor: 'pointer' });

/** The checkbox beside it serves the keyboard. */
export const TeamMembersMobileListItem = ({
  employee,
  onSelect,
}: {
  selectionId: string;
  employee: Employee;
  onSelect: () => void;
}) => (
  <div role="presentation" className={pressable} onClick={onSelect}>
    <TeamMemberName {...employee} />
  </div>
);
