// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The pin's round head and the ring inside it share the centre (16, 13). The head's radii are 11
 * and 9 and the ring's 5 and 3, so both lines are 2 units wide.
 */
export function MapPinIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 8a5 5 0 1 0 5 5a5 5 0 0 0-5-5Zm0 8a3 3 0 1 1 3-3a3 3 0 0 1-3 3ZM16 2A11.013 11.013 0 0 0 5 13c0 3.925 1.814 8.085 5.25 12.031a31.774 31.774 0 0 0 5.181 4.788a1 1 0 0 0 1.148 0a31.774 31.774 0 0 0 5.171-4.788C25.181 21.085 27 16.925 27 13A11.013 11.013 0 0 0 16 2Zm0 25.75C13.934 26.125 7 20.156 7 13a9 9 0 0 1 18 0c0 7.154-6.934 13.125-9 14.75Z" /></svg>
    </Icon>
  );
}
MapPinIcon.displayName = 'Quorvel.DesignIcons.MapPinIcon';
