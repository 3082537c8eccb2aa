// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The triangle in the capital and the oval in the small letter are holes only because they run
 * clockwise while the outer contours run counterclockwise. Under the default nonzero rule,
 * reversing one of them would fill that letter in.
 */
export function TextAaIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M10.905 6.574a1 1 0 0 0-1.81 0l-8 17a1 1 0 1 0 1.81.851L4.988 20H15.013l2.082 4.425a1 1 0 1 0 1.81-.851ZM5.929 18L10 9.349L14.071 18ZM25 12c-1.595 0-2.841.434-3.704 1.29a1 1 0 0 0 1.408 1.42c.475-.471 1.25-.71 2.296-.71c1.654 0 3 1.125 3 2.5v.402A5.345 5.345 0 0 0 25 16c-2.757 0-5 2.019-5 4.5c0 2.481 2.243 4.5 5 4.5a5.341 5.341 0 0 0 3-.906A1 1 0 0 0 30 24V16.5c0-2.481-2.242-4.5-5-4.5Zm0 11c-1.654 0-3-1.125-3-2.5c0-1.375 1.346-2.5 3-2.5c1.654 0 3 1.125 3 2.5c0 1.375-1.346 2.5-3 2.5Z" /></svg>
    </Icon>
  );
}
TextAaIcon.displayName = 'Quorvel.DesignIcons.TextAaIcon';
