// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The two ring circles run in opposite directions, so the nonzero count is zero inside the face.
 * The eyes and mouth each add a turn of their own and therefore fill, whichever way they are
 * wound.
 */
export function SmileyIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27ZM10 13.5A1.5 1.5 0 1 1 11.5 15A1.5 1.5 0 0 1 10 13.5Zm12 0A1.5 1.5 0 1 1 20.5 12A1.5 1.5 0 0 1 22 13.5Zm-.134 6C20.58 21.724 18.441 23 16 23c-2.441 0-4.579-1.275-5.865-3.5a1 1 0 1 1 1.73-1C12.799 20.114 14.266 21 16 21c1.734 0 3.201-.887 4.134-2.5a1 1 0 0 1 1.732 1Z" /></svg>
    </Icon>
  );
}
SmileyIcon.displayName = 'Quorvel.DesignIcons.SmileyIcon';
