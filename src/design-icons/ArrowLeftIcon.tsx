// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Points left in left-to-right text and right in right-to-left text, so it keeps its sense
 * relative to the reading direction.
 */
export function ArrowLeftIcon(props: IconProps) {
  // Both drawings are rendered each time. Nothing here chooses between them, so the class names
  // are what tells them apart.
  return (
    <Icon {...props}>
      <span className="rtl-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M4 16a1 1 0 0 0 1 1H24.586l-7.293 7.293a1 1 0 0 0 1.415 1.415l9-9a1 1 0 0 0 0-1.415l-9-9a1 1 0 0 0-1.415 1.415L24.586 15H5a1 1 0 0 0-1 1Z" /></svg></span>
      <span className="ltr-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 16a1 1 0 0 1-1 1H7.414l7.294 7.293a1 1 0 0 1-1.415 1.415l-9-9a1 1 0 0 1 0-1.415l9-9a1 1 0 0 1 1.415 1.415L7.414 15H27a1 1 0 0 1 1 1Z" /></svg></span>
    </Icon>
  );
}
ArrowLeftIcon.displayName = 'Quorvel.DesignIcons.ArrowLeftIcon';
