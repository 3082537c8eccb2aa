import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { getUserAccountAvatar } from '#src/accounts/access/userAccountActions.ts';
import { Avatar, type AvatarProps } from '#src/design-system/avatar/Avatar.tsx';

/** The signed-in person. */
export function HeaderAvatar(props: AvatarProps) {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const ownPicture = useSelector(getUserAccountAvatar);
  const workPicture = useSelector(employeeSelectors.getCurrentEmployee)?.avatar;
  return (
    <Avatar
      size="s"
      variant="neutral"
      firstName={account?.firstName}
      lastName={account?.lastName}
      src={(ownPicture ?? workPicture)?.mediumUrl ?? undefined}
      imageLoading="eager"
      qaType="header-avatar"
      {...props}
    />
  );
}
