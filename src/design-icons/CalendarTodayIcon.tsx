// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a calendar with one day marked at the start of the first row, in a version for each
 * reading direction. Both drawings are output on every render and the component does not choose
 * between them; the rtl-icon and ltr-icon classes tell them apart. The marker is mirrored around
 * x=16: its left edge at 8.5 in the ltr drawing becomes the right edge at 32 - 8.5 = 23.5 in the
 * rtl one.
 */
export function CalendarTodayIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <span className="rtl-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M9 4H6A2 2 0 0 0 4 6V26a2 2 0 0 0 2 2H26a2 2 0 0 0 2-2V6a2 2 0 0 0-2-2H23V3a1 1 0 0 0-1-1a1 1 0 0 0-1 1V4H11V3a1 1 0 0 0-1-1A1 1 0 0 0 9 3V4ZM23 7V6h3v4H6V6H9V7a1 1 0 0 0 1 1a1 1 0 0 0 1-1V6H21V7a1 1 0 0 0 1 1a1 1 0 0 0 1-1Zm3 19H6V12H26V26ZM19 15h3a1.5 1.5 0 0 1 1.5 1.5A1.5 1.5 0 0 1 22 18H19a1.5 1.5 0 0 1-1.5-1.5A1.5 1.5 0 0 1 19 15Z" /></svg></span>
      <span className="ltr-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M23 4h3a2 2 0 0 1 2 2V26a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V6A2 2 0 0 1 6 4H9V3a1 1 0 0 1 1-1a1 1 0 0 1 1 1V4H21V3a1 1 0 0 1 1-1a1 1 0 0 1 1 1V4ZM9 7V6H6v4H26V6H23V7a1 1 0 0 1-1 1a1 1 0 0 1-1-1V6H11V7a1 1 0 0 1-1 1A1 1 0 0 1 9 7ZM6 26H26V12H6V26Zm7-11H10a1.5 1.5 0 0 0-1.5 1.5A1.5 1.5 0 0 0 10 18h3a1.5 1.5 0 0 0 1.5-1.5A1.5 1.5 0 0 0 13 15Z" /></svg></span>
    </Icon>
  );
}
CalendarTodayIcon.displayName = 'Quorvel.DesignIcons.CalendarTodayIcon';
