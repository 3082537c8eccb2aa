// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a forward-pointing chevron as two mirrored drawings: the rtl-icon span points left and
 * the ltr-icon span points right. No direction is read here, so both spans are output and the
 * class names must decide which is visible.
 */
export function ChevronRightIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <span className="rtl-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M9.293 16.708l10 10a1 1 0 0 0 1.415-1.415L11.414 16l9.294-9.292a1 1 0 0 0-1.415-1.416l-10 10.001a1 1 0 0 0 0 1.415Z" /></svg></span>
      <span className="ltr-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M22.708 16.708l-10 10a1 1 0 0 1-1.415-1.415L20.586 16L11.293 6.708a1 1 0 0 1 1.415-1.416l10 10.001a1 1 0 0 1 0 1.415Z" /></svg></span>
    </Icon>
  );
}
ChevronRightIcon.displayName = 'Quorvel.DesignIcons.ChevronRightIcon';
