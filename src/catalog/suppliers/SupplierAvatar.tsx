import { Avatar, type AvatarProps } from '#src/design-system/avatar/Avatar.tsx';
import { getInitials } from '#src/design-system/avatar/personName.ts';

export const SupplierAvatar = ({ name, size }: { name: string } & Pick<AvatarProps, 'size'>) => {
  const [first, second] = name.split(' ').filter((word) => /^[\p{L}\d]/u.test(word));
  return <Avatar qaType="supplier-avatar" size={size} initials={getInitials(first, second)} />;
};
