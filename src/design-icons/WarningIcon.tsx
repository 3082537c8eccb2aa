// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A clockwise inner triangle hollows the counterclockwise outer one. The mark inside is solid
 * because winding there starts from zero: a bar from y 12 to 19 and a dot of radius 1.5 centred on
 * (16, 22.5), both on the middle axis x 16.
 */
export function WarningIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29.6 23.511L18.669 4.528h0a3.095 3.095 0 0 0-5.338 0L2.4 23.511a2.939 2.939 0 0 0 0 2.965A3.044 3.044 0 0 0 5.069 28H26.931a3.044 3.044 0 0 0 2.666-1.524a2.939 2.939 0 0 0 .003-2.965Zm-1.734 1.964a1.063 1.063 0 0 1-.935.525H5.069a1.063 1.063 0 0 1-.935-.525a.949.949 0 0 1 0-.965L15.065 5.526a1.094 1.094 0 0 1 1.875 0L27.871 24.51a.949.949 0 0 1-.005.965ZM15 18V13a1 1 0 0 1 2 0v5a1 1 0 0 1-2 0Zm2.5 4.5A1.5 1.5 0 1 1 16 21a1.5 1.5 0 0 1 1.5 1.5Z" /></svg>
    </Icon>
  );
}
WarningIcon.displayName = 'Quorvel.DesignIcons.WarningIcon';
