// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a calendar whose lower right corner gives way to a clock centred on (23, 23). Everything
 * sits in one path, and evenodd decides the fill by nesting depth. At (23, 17) only the clock's
 * outer circle encloses the point, so the rim is filled; (20, 23) lies inside two circles and is
 * empty; (23, 21) is also inside the hands, making three, so it is filled again.
 */
export function CalendarClockIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M23 4h3a2 2 0 0 1 2 2v8a1 1 0 0 1-1 1a1 1 0 0 1-1-1V12H6V26h7a1 1 0 0 1 1 1a1 1 0 0 1-1 1H6a2 2 0 0 1-2-2V6A2 2 0 0 1 6 4H9V3a1 1 0 0 1 1-1a1 1 0 0 1 1 1V4H21V3a1 1 0 0 1 1-1a1 1 0 0 1 1 1V4ZM9 7V6H6v4H26V6H23V7a1 1 0 0 1-1 1a1 1 0 0 1-1-1V6H11V7a1 1 0 0 1-1 1A1 1 0 0 1 9 7Zm7.491 13.423Q16 21.665 16 23q0 1.335.491 2.577q.534 1.348 1.559 2.373q1.025 1.025 2.373 1.559Q21.665 30 23 30q1.335 0 2.577-.491q1.348-.534 2.373-1.559q1.025-1.025 1.559-2.373Q30 24.335 30 23q0-1.335-.491-2.577q-.534-1.348-1.559-2.373q-1.025-1.025-2.373-1.559Q24.335 16 23 16q-1.335 0-2.577.491q-1.348.534-2.373 1.559q-1.025 1.025-1.559 2.373Zm1.86 4.417Q18 23.954 18 23q0-.954.351-1.84q.381-.963 1.113-1.696q.733-.732 1.696-1.113Q22.046 18 23 18q.954 0 1.84.351q.963.381 1.696 1.113q.732.733 1.113 1.696Q28 22.046 28 23q0 .954-.351 1.84q-.381.963-1.113 1.696q-.733.732-1.696 1.113Q23.954 28 23 28q-.954 0-1.84-.351q-.963-.381-1.696-1.113q-.732-.733-1.113-1.696ZM24 20v2h1.5a1 1 0 0 1 1 1a1 1 0 0 1-1 1H23a1 1 0 0 1-1-1V20a1 1 0 0 1 1-1a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
CalendarClockIcon.displayName = 'Quorvel.DesignIcons.CalendarClockIcon';
