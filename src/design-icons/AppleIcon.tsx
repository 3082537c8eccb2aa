// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two solid shapes, the stem and the fruit, with the bite taken from the right side by a curve
 * that dips in to x 25.
 */
export function AppleIcon(props: IconProps) {
  // The stem reaches y 0, the very top of the 32-unit box, so there is no margin above it as there
  // is below.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16.029 3.75A5 5 0 0 1 20.875 0H21a1 1 0 0 1 0 2h-.125A3 3 0 0 0 17.97 4.25a1 1 0 1 1-1.938-.5ZM27.913 21.199a1.009 1.009 0 0 0-.35-.425C25.441 19.316 25 16.83 25 15c0-2.209 1.684-4.132 2.688-5.084a1 1 0 0 0 0-1.452C26.103 6.968 23.478 6 21 6a9.029 9.029 0 0 0-5 1.516A8.945 8.945 0 0 0 4.661 8.653A9.329 9.329 0 0 0 2 15.425A15.875 15.875 0 0 0 7.018 26.641A4.975 4.975 0 0 0 10.449 28h10.96a4.98 4.98 0 0 0 3.64-1.571a15.625 15.625 0 0 0 2.227-3.075c.878-1.604.765-1.854.637-2.155Z" /></svg>
    </Icon>
  );
}
AppleIcon.displayName = 'Quorvel.DesignIcons.AppleIcon';
