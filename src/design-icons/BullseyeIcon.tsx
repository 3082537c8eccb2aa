// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a target with an arrow running diagonally into its centre at (16, 16). Both rings are
 * open at the upper right, where the arrow passes, so the drawing needs only one continuous
 * outline.
 */
export function BullseyeIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27.734 10.395a13.013 13.013 0 1 1-3.275-4.27L27.292 3.29a1 1 0 0 1 1.415 1.415l-12 12a1 1 0 0 1-1.415-1.415l3.465-3.465a5 5 0 1 0 2.234 3.886a1 1 0 1 1 2-.112a7 7 0 1 1-2.797-5.207l2.844-2.843a10.985 10.985 0 1 0 2.891 3.709a1 1 0 0 1 1.805-.863Z" /></svg>
    </Icon>
  );
}
BullseyeIcon.displayName = 'Quorvel.DesignIcons.BullseyeIcon';
