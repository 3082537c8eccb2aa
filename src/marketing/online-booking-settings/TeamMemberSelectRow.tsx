/*
 * Draws one team member as a list item with a checkbox, using the avatar and name as its label. It
 * keeps no state: the caller decides isSelected, answers onToggle and supplies the surrounding
 * list.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';

/**
 * A flex item does not shrink below its content by default; minWidth 0 lifts that limit.
 */
const person = css({ display: 'flex', alignItems: 'center', gap: '150', minWidth: '0' });
const WHOLE_ROW = { width: 'fullWidth', alignItems: 'center', paddingBlock: '100' } as const;

interface TeamMemberSelectRowProps {
  employee: { id: string; name: string };
  isSelected: boolean;
  /**
   * Carries no id, so the caller has to bind the employee.
   */
  onToggle: () => void;
}

/** A press anywhere on it counts. */
export const TeamMemberSelectRow = ({
  employee: { id, name },
  isSelected,
  onToggle,
}: TeamMemberSelectRowProps) => (
  <li>
    <Checkbox
      name={`team-member-${id}`}
      aria-label={name}
      label={
        <span className={person}>
          <EmployeeAvatar employeeId={id} size="l" />
          {name}
        </span>
      }
      isChecked={isSelected}
      onChange={onToggle}
      css={WHOLE_ROW}
    />
  </li>
);
