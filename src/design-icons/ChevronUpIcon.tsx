// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws one upward chevron inside Icon, its tip near y=9 and its arms ending near y=21, so it sits
 * slightly above and below the middle of the 32-unit box.
 */
export function ChevronUpIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26.708 20.708a1 1 0 0 1-1.415 0L16 11.414L6.708 20.708a1 1 0 0 1-1.416-1.415l10.001-10a1 1 0 0 1 1.415 0l10 10a1 1 0 0 1 0 1.415Z" /></svg>
    </Icon>
  );
}
ChevronUpIcon.displayName = 'Quorvel.DesignIcons.ChevronUpIcon';
