/*
 * Shows one employee's avatar, looked up by id in the store, and first renews a picture whose
 * address has gone stale. The avatar's `fetchedTimestamp` decides whether a reload is due, and the
 * image hook is told while one is running. No `src` is passed until that hook reports the image
 * ready.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { isAvatarStale, loadEmployeeAvatar } from '#src/core/entities/avatarLoaders.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useAvatarImage } from '#src/core/entities/useAvatarImage.ts';
import { Avatar, type AvatarProps } from '#src/design-system/avatar/Avatar.tsx';
import { AvatarGroup } from '#src/design-system/avatar/AvatarGroup.tsx';
import { colorOfTeamMember } from './appointmentColors.ts';

/** A picture's address expires, so an old one is requested again. Returns true until that is done. */
function useRefreshing(employeeId: string, hasAvatar: boolean, fetched: number | string | undefined) {
  // Id and timestamp together name one loaded picture. Once "7 100" has settled, a newer timestamp
  // gives "7 200", which no longer matches `refreshed` and can be renewed in its turn.
  const picture = `${employeeId} ${fetched}`;
  const [refreshed, setRefreshed] = useState<string>();
  const isStale = hasAvatar && isAvatarStale(fetched);
  useEffect(() => {
    const settle = () => setRefreshed(picture);
    // After a failure, the current address may still work; if not, the initials stay.
    if (isStale) loadEmployeeAvatar(employeeId, fetched).then(settle, settle);
  }, [employeeId, fetched, isStale, picture]);
  // Worked out during render, so a stale picture already counts as refreshing on the first render,
  // before the effect has sent the request.
  return isStale && refreshed !== picture;
}

interface EmployeeAvatarProps extends AvatarProps {
  employeeId: string;
  withOutline?: boolean;
  /** Set this inside an `AvatarGroup`. */
  groupItem?: boolean;
  isActive?: boolean;
}

export function EmployeeAvatar({
  employeeId,
  size = 'm',
  withOutline = true,
  groupItem = false,
  isActive: _unused,
  ...rest
}: EmployeeAvatarProps) {
  const employee = useSelector(employeeSelectors.getEmployeeDict)[employeeId];
  const avatar = employee?.avatar;
  const isRefreshing = useRefreshing(employeeId, Boolean(avatar), avatar?.fetchedTimestamp);
  // The hook is given a named size, so a size that isn't a string asks for the 'xl' picture.
  const [address, isReady] = useAvatarImage(avatar, typeof size === 'string' ? size : 'xl', isRefreshing);
  const View = groupItem && !rest.onAction ? AvatarGroup.Item : Avatar;
  // `rest` is spread last, so a caller's own name, `src` or colour replaces the one derived from
  // the employee.
  return (
    <View
      firstName={employee?.firstName}
      lastName={employee?.lastName}
      src={isReady ? address : undefined}
      imageLoading="eager"
      hasRing={withOutline}
      size={size}
      color={colorOfTeamMember(employee)}
      {...rest}
    />
  );
}
