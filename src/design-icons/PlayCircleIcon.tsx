// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A ring around an outlined triangle. The small inner triangle is the fourth nested contour, so
 * evenodd empties it and leaves a stroked outline with rounded outer corners rather than a solid
 * shape.
 */
export function PlayCircleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Zm6.03-11.847l-8-5A1 1 0 0 0 12.5 11V21a1 1 0 0 0 1.53.848l8-5a1 1 0 0 0 0-1.695ZM14.5 19.196V12.804L19.614 16Z" /></svg>
    </Icon>
  );
}
PlayCircleIcon.displayName = 'Quorvel.DesignIcons.PlayCircleIcon';
