/*
 * Cells and list items that show a team member: name with avatar, contact details and start date.
 * The mobile item reuses the name cell and adds a press handler around it. Details that are
 * missing leave no empty line behind.
 */
import type { ReactNode } from 'react';
import { formatDate } from '#src/core/dates/formatDate.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { objectEntries } from '#src/core/values/records.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/settings/texts.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';

/**
 * Without the zero minimum width, a long name would keep the column from shrinking, and the
 * ellipsis would not appear.
 */
const lines = css({ display: 'grid', minWidth: '0' });

/**
 * For people who have left, "Archived" replaces the title. With neither, no element is rendered.
 */
function TeamMemberDescription({ title, deletedAt }: Pick<Employee, 'title' | 'deletedAt'>) {
  const text = deletedAt ? __('Archived') : title;
  return (
    text && (
      <Text font="body-s-regular" color="neutralFaded" overflow="ellipsis">
        {text}
      </Text>
    )
  );
}

/**
 * The default description applies only when the prop is undefined; passing null leaves the second
 * line out. The avatar is hidden from screen readers, as the name stands beside it.
 */
export const TeamMemberName = ({
  id,
  name,
  title,
  deletedAt,
  description = <TeamMemberDescription title={title} deletedAt={deletedAt} />,
}: Employee & { description?: ReactNode }) => (
  <Flex alignItems="center" gap="150" css={{ minWidth: '0' }}>
    <EmployeeAvatar aria-hidden employeeId={id} withOutline={false} qaType="staff-avatar" />
    <div className={lines}>
      <Text font="body-s-semibold" overflow="ellipsis" qaType="staff-name">
        {name}
      </Text>
      {description}
    </div>
  </Flex>
);

/**
 * The order of the keys is the order of the lines: phone first, then email.
 */
const CONTACTS = { mobileNumber: 'staff-phone-number', email: 'staff-email' } as const;

/**
 * Phone numbers and emails stay left to right in right-to-left languages too; otherwise a leading
 * plus sign could jump to the other end.
 */
export const StaffOverviewListTableCellContact = (employee: Employee) => (
  <div className={lines}>
    {objectEntries(CONTACTS).map(
      ([key, qaType]) =>
        employee[key] && (
          <Text key={key} font="body-s-regular" overflow="ellipsis" qaType={qaType}>
            <bdi dir="ltr">{employee[key]}</bdi>
          </Text>
        ),
    )}
  </div>
);

export const TeamMembersTableCellCreated = ({ employmentStartDate }: Employee) => (
  <Text noWrap>{employmentStartDate && formatDate(employmentStartDate)}</Text>
);

const pressable = css({ paddingBlock: '150', cursor: 'pointer' });

/** Keyboards use the checkbox beside it. */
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
