// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The first path is six dots of radius 1.25, in columns at x 12, 16 and 20 and rows at y 16 and
 * 19.5. In the second, evenodd works by nesting depth: the body outline is 1 (solid), its inside 2
 * (empty), the small screen's frame 3 (solid) and the screen itself 4 (empty). An extra contour
 * around them would invert everything within it.
 */
export function TerminalPaymentIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M10.75 16a1.25 1.25 0 1 1 2.5 0a1.25 1.25 0 1 1-2.5 0Zm0 3.5a1.25 1.25 0 1 1 2.5 0a1.25 1.25 0 1 1-2.5 0Zm4-3.5a1.25 1.25 0 1 1 2.5 0a1.25 1.25 0 1 1-2.5 0Zm0 3.5a1.25 1.25 0 1 1 2.5 0a1.25 1.25 0 1 1-2.5 0Zm4-3.5a1.25 1.25 0 1 1 2.5 0a1.25 1.25 0 1 1-2.5 0Zm0 3.5a1.25 1.25 0 1 1 2.5 0a1.25 1.25 0 1 1-2.5 0Z" /><path fillRule="evenodd" clipRule="evenodd" d="M23 2H9q-.828 0-1.414.586Q7 3.172 7 4V22q0 .828.586 1.414Q8.172 24 9 24h.78l-.761 3.804a1 1 0 0 0 .149.751a1 1 0 0 0 .636.426A1 1 0 0 0 10 29H22a1 1 0 0 0 1-1a1 1 0 0 0-.019-.196L22.22 24H23q.828 0 1.414-.586Q25 22.828 25 22V4q0-.828-.586-1.414Q23.828 2 23 2ZM21.03 22a1 1 0 0 0-.06 0H11.03a1 1 0 0 0-.061 0H9V4H23V22H21.03Zm-9.21 2h8.36l.6 3H11.22l.6-3ZM19 6H13q-.828 0-1.414.586Q11 7.172 11 8v2.5q0 .828.586 1.414q.586.586 1.414.586h6q.828 0 1.414-.586Q21 11.328 21 10.5V8q0-.828-.586-1.414Q19.828 6 19 6Zm-6 4.5V8h6v2.5H13Z" /></svg>
    </Icon>
  );
}
TerminalPaymentIcon.displayName = 'Quorvel.DesignIcons.TerminalPaymentIcon';
