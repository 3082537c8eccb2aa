import type { Employee } from '#src/core/entities/Employee.ts';
import { ArmchairIcon } from '#src/design-icons/ArmchairIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { hoursLabel } from './hoursLabel.ts';
import type { DrawnColumn } from './DrawnColumn.ts';

interface ColumnHeadProps extends DrawnColumn {
  employee: Employee | undefined;
  isOpen: boolean;
  onReach: () => void;
  onOpen: (head: HTMLElement) => void;
}

/** A person or a resource, and the hours of the day. */
export function ColumnHead({
  timeline,
  column,
  isClosed,
  employee,
  isOpen,
  onReach,
  onOpen,
}: ColumnHeadProps) {
  const isResource = timeline.type === BOOKABLE_ASSET_TYPE.RESOURCE;
  return (
    <button
      type="button"
      // Arrows lead here from the bookings.
      tabIndex={-1}
      data-column={column}
      aria-haspopup="menu"
      aria-expanded={isOpen}
      className="timeline-head"
      style={{ gridColumn: column + 1 }}
      onPointerEnter={onReach}
      onFocus={onReach}
      onClick={({ currentTarget }) => onOpen(currentTarget)}
    >
      <Avatar
        size="s"
        variant="neutral"
        firstName={employee?.firstName}
        lastName={employee?.lastName}
        src={employee?.avatar?.thumbUrl ?? undefined}
        icon={isResource ? ArmchairIcon : undefined}
      />
      <span className="timeline-head__texts">
        <b dir="auto">{timeline.name}</b>
        <small>{hoursLabel(timeline, isClosed)}</small>
      </span>
    </button>
  );
}
