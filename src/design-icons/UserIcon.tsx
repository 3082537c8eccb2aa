// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Head and shoulders share one outline, and a circle of radius 7 hollows the head of radius 9. The
 * shoulder line peaks at y 21, exactly the bottom of the head (12 + 9).
 */
export function UserIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.865 26.5c-1.904-3.291-4.838-5.651-8.261-6.77a9 9 0 1 0-9.208 0c-3.423 1.118-6.357 3.478-8.261 6.77a1 1 0 1 0 1.731 1C7.221 23.43 11.384 21 16 21c4.616 0 8.779 2.43 11.134 6.5a1 1 0 1 0 1.731-1ZM9 12a7 7 0 1 1 7 7a7.008 7.008 0 0 1-7-7Z" /></svg>
    </Icon>
  );
}
UserIcon.displayName = 'Quorvel.DesignIcons.UserIcon';
