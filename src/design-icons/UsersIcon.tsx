// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The front head is a full ring centred on x 10.5. The one behind, centred on 21.5, would overlap
 * it, as both have radius 7.5 and the centres are only 11 apart. It is therefore an open arc
 * without its left side.
 */
export function UsersIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M14.656 19.74a7.5 7.5 0 1 0-8.312 0A11.979 11.979 0 0 0 .441 24.454a1 1 0 1 0 1.675 1.092a10 10 0 0 1 16.768 0a1 1 0 0 0 1.675-1.092a11.979 11.979 0 0 0-5.903-4.714ZM5 13.5A5.5 5.5 0 1 1 10.5 19A5.506 5.506 0 0 1 5 13.5ZM31.268 25.838a1 1 0 0 1-1.384-.292A9.979 9.979 0 0 0 21.5 21a1 1 0 0 1 0-2A5.5 5.5 0 1 0 19.458 8.391a1 1 0 1 1-.743-1.856A7.5 7.5 0 0 1 25.656 19.74a11.979 11.979 0 0 1 5.903 4.714a1 1 0 0 1-.291 1.384Z" /></svg>
    </Icon>
  );
}
UsersIcon.displayName = 'Quorvel.DesignIcons.UsersIcon';
