// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The second subpath, starting at (13.671, 26.75), is the bolt again but inset. Under the even-odd
 * rule it becomes a hole, leaving a line of roughly even width with rounded corners.
 */
export function LightningIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26.974 14.771a1 1 0 0 0-.625-.707l-7.201-2.701L20.98 2.196a1 1 0 0 0-1.711-.875l-14 15a1 1 0 0 0 .375 1.625l7.204 2.702L11.02 29.804a1 1 0 0 0 1.711.875l14-15a1 1 0 0 0 .243-.908ZM13.671 26.75l1.309-6.547a1 1 0 0 0-.625-1.133L7.75 16.589L18.328 5.256L17.02 11.804a1 1 0 0 0 .625 1.132l6.6 2.475Z" /></svg>
    </Icon>
  );
}
LightningIcon.displayName = 'Quorvel.DesignIcons.LightningIcon';
