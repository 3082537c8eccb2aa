import type { Employee } from '#src/core/entities/Employee.ts';
import { ArmchairIcon } from '#src/design-icons/ArmchairIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { BOOKABLE_ASSET_TYPE, type BookableAssetType } from '#src/calendar/wire.ts';

/** The team member's picture; for a resource, a chair. */
export const ColumnAvatar = ({
  type,
  employee,
}: {
  type: BookableAssetType;
  employee: Employee | undefined;
}) =>
  type === BOOKABLE_ASSET_TYPE.RESOURCE ? (
    <Avatar size="s" variant="neutral" icon={ArmchairIcon} />
  ) : (
    <Avatar
      size="s"
      variant="neutral"
      firstName={employee?.firstName}
      lastName={employee?.lastName}
      src={employee?.avatar?.thumbUrl ?? undefined}
    />
  );
