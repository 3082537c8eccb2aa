// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws an eye outline with a ring-shaped iris. Four nested contours alternate direction, so under
 * the default nonzero rule the winding count going inward is -1, 0, -1, 0: rim filled, white
 * empty, iris filled, centre empty. Reversing one of them would fill a gap or change the ring.
 */
export function EyeIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M30.914 15.595c-.044-.099-1.103-2.447-3.456-4.801C24.321 7.658 20.36 6 16 6C11.64 6 7.679 7.658 4.543 10.794C2.189 13.148 1.125 15.5 1.086 15.595a1 1 0 0 0 0 .813c.044.098 1.103 2.446 3.456 4.8C7.679 24.343 11.64 26 16 26c4.36 0 8.321-1.657 11.458-4.792c2.353-2.354 3.412-4.702 3.456-4.8a1 1 0 0 0 0-.813ZM16 24c-3.847 0-7.209-1.399-9.991-4.156A16.684 16.684 0 0 1 3.125 16a16.666 16.666 0 0 1 2.884-3.844C8.791 9.399 12.153 8 16 8c3.848 0 7.209 1.399 9.991 4.156A16.683 16.683 0 0 1 28.881 16C27.98 17.683 24.054 24 16 24Zm0-14a6 6 0 1 0 6 6a6.006 6.006 0 0 0-6-6Zm0 10a4 4 0 1 1 4-4a4 4 0 0 1-4 4Z" /></svg>
    </Icon>
  );
}
EyeIcon.displayName = 'Quorvel.DesignIcons.EyeIcon';
