// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a back-pointing chevron for both text directions: the rtl-icon span points right, the
 * ltr-icon span points left. Both are always in the markup, so showing just one depends on styles
 * for those classes.
 */
export function ChevronLeftIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <span className="rtl-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M11.293 25.293a1 1 0 0 0 1.415 1.415l10-10a1 1 0 0 0 0-1.415l-10-10a1 1 0 0 0-1.415 1.415L20.586 16Z" /></svg></span>
      <span className="ltr-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M20.708 25.293a1 1 0 0 1-1.415 1.415l-10-10a1 1 0 0 1 0-1.415l10-10a1 1 0 0 1 1.415 1.415L11.414 16Z" /></svg></span>
    </Icon>
  );
}
ChevronLeftIcon.displayName = 'Quorvel.DesignIcons.ChevronLeftIcon';
