// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders an outlined banknote with a ring in the middle. Unlike a solid-corner drawing, each
 * corner has its own small cutout, which leaves a curved line about 2 units thick between the
 * radii 7.098 and 5.101.
 */
export function CashIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 11a5 5 0 1 0 5 5a5 5 0 0 0-5-5Zm0 8a3 3 0 1 1 3-3a3 3 0 0 1-3 3ZM30 7H2A1 1 0 0 0 1 8V24a1 1 0 0 0 1 1H30a1 1 0 0 0 1-1V8a1 1 0 0 0-1-1ZM24.206 23H7.794A7.098 7.098 0 0 0 3 18.206V13.794A7.098 7.098 0 0 0 7.794 9H24.206A7.098 7.098 0 0 0 29 13.794v4.412A7.098 7.098 0 0 0 24.206 23ZM29 11.671A5.101 5.101 0 0 1 26.329 9H29ZM5.671 9A5.101 5.101 0 0 1 3 11.671V9ZM3 20.329A5.101 5.101 0 0 1 5.671 23H3ZM26.329 23A5.101 5.101 0 0 1 29 20.329V23Z" /></svg>
    </Icon>
  );
}
CashIcon.displayName = 'Quorvel.DesignIcons.CashIcon';
