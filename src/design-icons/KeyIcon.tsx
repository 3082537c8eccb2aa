// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The bow is a ring around (20, 12) with radii 10 and 8, and the blade runs to the lower left, its
 * teeth cut as right-angled steps. The hole is a filled dot in a second path, so the even-odd rule
 * of the first path doesn't act on it.
 */
export function KeyIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M27.071 4.929A10 10 0 0 0 10.489 15.098L3.586 22A1.983 1.983 0 0 0 3 23.414V27a2 2 0 0 0 2 2H9a1 1 0 0 0 1-1V26h2a1 1 0 0 0 1-1V23h2a1 1 0 0 0 .708-.292l1.195-1.197A9.966 9.966 0 0 0 20 22h.012A10 10 0 0 0 27.071 4.929ZM28 12.263c-.136 4.261-3.719 7.732-7.986 7.737H20a7.963 7.963 0 0 1-2.956-.564a1 1 0 0 0-1.105.21L14.586 21H12a1 1 0 0 0-1 1v2H9a1 1 0 0 0-1 1v2H5V23.414l7.354-7.353a1 1 0 0 0 .21-1.105A7.965 7.965 0 0 1 12 11.99c0-4.267 3.476-7.85 7.738-7.986A8 8 0 0 1 28 12.263Z" /><path d="M24 9.5A1.5 1.5 0 1 1 22.5 8A1.5 1.5 0 0 1 24 9.5Z" /></svg>
    </Icon>
  );
}
KeyIcon.displayName = 'Quorvel.DesignIcons.KeyIcon';
