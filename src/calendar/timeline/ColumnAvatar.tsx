/*
 * Picks the picture in the head of a column by the column's type. A resource gets a component that
 * is loaded on demand, with a neutral avatar of the same size as its fallback and a boundary of
 * its own around it. Other columns are drawn straight from the employee's data.
 */
import type { Employee } from '#src/core/entities/Employee.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { colorOfTeamMember } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { CalendarColumn } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

// Loaded only when needed, because most calendars show only people.
const ResourceAvatar = loadableWithRetry(() => import('#src/catalog/shared/ResourceAvatar.tsx'), {
  fallback: <Avatar size="s" variant="neutral" illustration="" />,
});

/** The team member's picture; for a resource, its icon and colour. */
export const ColumnAvatar = ({
  column,
  employee,
}: {
  column: CalendarColumn;
  /**
   * May be undefined: name and picture are then left out, and the colour is still asked for.
   */
  employee: Employee | undefined;
}) =>
  column.type === BOOKABLE_ASSET_TYPE.RESOURCE ? (
    <AsideBoundary>
      <ResourceAvatar resourceId={column.id} />
    </AsideBoundary>
  ) : (
    <Avatar
      size="s"
      color={colorOfTeamMember(employee)}
      firstName={employee?.firstName}
      lastName={employee?.lastName}
      src={employee?.avatar?.thumbUrl ?? undefined}
    />
  );
