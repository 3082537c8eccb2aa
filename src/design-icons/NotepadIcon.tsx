// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Three binder tabs, centred at x 10, 16 and 22, cross the top edge from y 2 to 8. Their upper
 * halves belong to the page's outer contour and their lower halves to notches in the inner one.
 */
export function NotepadIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M21 16a1 1 0 0 1-1 1H12a1 1 0 0 1 0-2h8a1 1 0 0 1 1 1Zm-1 3H12a1 1 0 0 0 0 2h8a1 1 0 0 0 0-2ZM27 5V25a4 4 0 0 1-4 4H9a4 4 0 0 1-4-4V5A1 1 0 0 1 6 4H9V3a1 1 0 0 1 2 0V4h4V3a1 1 0 0 1 2 0V4h4V3a1 1 0 0 1 2 0V4h3a1 1 0 0 1 1 1ZM25 6H23V7a1 1 0 0 1-2 0V6H17V7a1 1 0 0 1-2 0V6H11V7A1 1 0 0 1 9 7V6H7V25a2 2 0 0 0 2 2H23a2 2 0 0 0 2-2Z" /></svg>
    </Icon>
  );
}
NotepadIcon.displayName = 'Quorvel.DesignIcons.NotepadIcon';
