// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The cutout runs against the outer contour, so the nonzero rule leaves it empty. It also detours
 * around a diagonal from the lower left, which keeps the fold line inked up to its round end near
 * (20, 12).
 */
export function PaperPlaneIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.415 3.585a2 2 0 0 0-1.957-.51h-.019L2.446 10.355a2 2 0 0 0-.311 3.725L12.75 19.25l5.163 10.609A1.983 1.983 0 0 0 19.718 31q.086 0 .172-.007a1.985 1.985 0 0 0 1.75-1.439L28.915 5.561c0-.006 0-.012 0-.018a2 2 0 0 0-.5-1.958ZM19.729 28.981l-.006.018V28.99L14.715 18.703l6-6a1 1 0 0 0-1.414-1.414l-6 6L3.01 12.281H3.001h.018L27 5Z" /></svg>
    </Icon>
  );
}
PaperPlaneIcon.displayName = 'Quorvel.DesignIcons.PaperPlaneIcon';
