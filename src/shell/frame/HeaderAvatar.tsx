/*
 * Shows the signed-in person's picture or initials in the header, read from the store.
 * `HeaderAvatarInitials` works out its own letters and hands them to `HeaderAvatar`, which
 * otherwise takes them from `getInitials`.
 */
import { useSelector } from 'react-redux';
import { getUserAccountAvatar } from '#src/accounts/access/userAccountActions.ts';
import { USER_ACCOUNT_PATHS } from '#src/accounts/paths.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { Avatar, type AvatarProps } from '#src/design-system/avatar/Avatar.tsx';
import { getFullName, getInitials } from '#src/design-system/avatar/personName.ts';
import { comma } from '#src/localisation/texts/comma.ts';

const openAccount = () => navigateToWithSearch(USER_ACCOUNT_PATHS.ROOT);

/** The signed-in person. By default, it leads to their account. */
export function HeaderAvatar({ initials: given, ...props }: AvatarProps) {
  // The profile may be missing, and then both names are undefined.
  const { firstName, lastName } = useSelector(userAccountSelectors.getUserAccountProfile) ?? {};
  const ownPicture = useSelector(getUserAccountAvatar);
  // Used if the person's account has no picture of its own.
  const workPicture = useSelector(employeeSelectors.getCurrentEmployee)?.avatar;
  const initials = given ?? getInitials(firstName, lastName);
  // Properties from the caller come last, so they can replace the size, the picture or the action.
  // The `alt` text joins initials and name, such as "AB" and "Anna Berg", and is left out if both
  // are empty.
  return (
    <Avatar
      size="s"
      variant="neutral"
      initials={initials}
      // Includes the initials, because people using voice control say what they see.
      alt={[initials, getFullName(firstName, lastName)].filter(Boolean).join(comma()) || undefined}
      src={(ownPicture ?? workPicture)?.mediumUrl ?? undefined}
      imageLoading="eager"
      qaType="header-avatar"
      onAction={openAccount}
      {...props}
    />
  );
}

/** Uses the first letters of both names, in every script. */
export function HeaderAvatarInitials(props: AvatarProps) {
  const { firstName = '', lastName = '' } = useSelector(userAccountSelectors.getUserAccountProfile) ?? {};
  // Spreading splits by code point, so a letter stored as two UTF-16 units stays whole, where
  // `name[0]` would cut it in half.
  const letters = [firstName, lastName].map((name) => [...name][0] ?? '');
  return <HeaderAvatar initials={letters.join('').toUpperCase()} {...props} />;
}
