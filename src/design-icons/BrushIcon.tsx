// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws an outlined brush inside the shared Icon wrapper, which receives the caller's props
 * unchanged. The path uses the default nonzero fill rule, so its inner outlines run opposite to
 * the outer one to stay hollow.
 */
export function BrushIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29 4a1 1 0 0 0-1-1C22.49 3 16.836 9.214 13.696 13.329A7.5 7.5 0 0 0 4 20.5c0 3.86-2.442 5.591-2.559 5.671A1 1 0 0 0 2 28h9.5a7.5 7.5 0 0 0 7.171-9.696C22.788 15.164 29 9.51 29 4ZM11.5 26H4.329C5.173 24.801 6 22.99 6 20.5A5.5 5.5 0 1 1 11.5 26Zm4.053-11.806q.642-.833 1.261-1.569a9.529 9.529 0 0 1 2.561 2.561q-.737.618-1.569 1.261a7.568 7.568 0 0 0-2.253-2.253Zm5.337-.335a11.571 11.571 0 0 0-2.75-2.75c3.973-4.317 6.969-5.625 8.738-5.989c-.357 1.77-1.672 4.766-5.988 8.739Z" /></svg>
    </Icon>
  );
}
// Set as a literal, so the label in React tooling survives renaming of the function by a minifier.
BrushIcon.displayName = 'Quorvel.DesignIcons.BrushIcon';
