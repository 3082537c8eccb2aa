// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * One closed outline with no inner subpath, so the bolt is solid. LightningIcon adds a second,
 * inset contour to get the hollow form.
 */
export function LightningFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26.731 15.683l-14 14.999a1 1 0 0 1-1.711-.875l1.833-9.166L5.649 17.936a1 1 0 0 1-.375-1.625l14-15a1 1 0 0 1 1.711.875l-1.837 9.177l7.203 2.701a1 1 0 0 1 .375 1.619Z" /></svg>
    </Icon>
  );
}
LightningFilledIcon.displayName = 'Quorvel.DesignIcons.LightningFilledIcon';
