// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A paperclip drawn as one closed outline that follows the wire along both of its edges. The bends
 * pair the radii 7 and 5, 5 and 3, and 3 and 1, which keeps the wire 2 units thick.
 */
export function AttachmentIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26.208 15.293a1 1 0 0 1 0 1.415L15.951 26.958a7 7 0 0 1-9.9-9.902L18.459 4.466a5 5 0 1 1 7.076 7.069l-12.41 12.59a3 3 0 1 1-4.25-4.25L19.288 9.298A1 1 0 1 1 20.713 10.7L10.299 21.289a1 1 0 1 0 1.409 1.42L24.116 10.125a3 3 0 1 0-4.241-4.25L7.47 18.46a5 5 0 1 0 7.066 7.078l10.258-10.25a1 1 0 0 1 1.414.005Z" /></svg>
    </Icon>
  );
}
AttachmentIcon.displayName = 'Quorvel.DesignIcons.AttachmentIcon';
