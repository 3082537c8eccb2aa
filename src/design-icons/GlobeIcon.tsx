// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a globe by cutting nine openings, three rows of three, out of a radius-13 disc. The grid
 * lines are simply what remains between them, such as the bands from y=11 to y=13 and y=19 to
 * y=21. The openings run clockwise against the disc, so a reversed one would turn solid.
 */
export function GlobeIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3h0A13 13 0 1 0 29 16A13.015 13.015 0 0 0 16 3ZM27 16a10.951 10.951 0 0 1-.416 3H21.77a19.68 19.68 0 0 0 0-6h4.814A10.951 10.951 0 0 1 27 16ZM12.75 21h6.5A14.389 14.389 0 0 1 16 26.625A14.409 14.409 0 0 1 12.75 21Zm-.487-2a17.605 17.605 0 0 1 0-6h7.484a17.605 17.605 0 0 1 0 6ZM5 16a10.951 10.951 0 0 1 .416-3H10.23a19.68 19.68 0 0 0 0 6H5.416A10.951 10.951 0 0 1 5 16Zm14.25-5h-6.5A14.389 14.389 0 0 1 16 5.375A14.409 14.409 0 0 1 19.25 11Zm6.541 0H21.339a16.91 16.91 0 0 0-2.788-5.7A11.036 11.036 0 0 1 25.796 11ZM13.449 5.3A16.91 16.91 0 0 0 10.661 11H6.204a11.036 11.036 0 0 1 7.245-5.7ZM6.204 21h4.457a16.91 16.91 0 0 0 2.788 5.7A11.036 11.036 0 0 1 6.204 21Zm12.347 5.7A16.91 16.91 0 0 0 21.339 21h4.457a11.036 11.036 0 0 1-7.245 5.7Z" /></svg>
    </Icon>
  );
}
GlobeIcon.displayName = 'Quorvel.DesignIcons.GlobeIcon';
