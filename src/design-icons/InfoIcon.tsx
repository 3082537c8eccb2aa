// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The dot is centred at x 15.5, not 16. The stem's upper serif points left to x 14 and its foot
 * right to x 18, which balances the letter within the ring.
 */
export function InfoIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Zm2-5a1 1 0 0 1-1 1a2 2 0 0 1-2-2V16a1 1 0 0 1 0-2a2 2 0 0 1 2 2v5a1 1 0 0 1 1 1ZM14 10.5A1.5 1.5 0 1 1 15.5 12A1.5 1.5 0 0 1 14 10.5Z" /></svg>
    </Icon>
  );
}
InfoIcon.displayName = 'Quorvel.DesignIcons.InfoIcon';
