// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders chart axes with a rising zigzag arrow. Axes and arrow share one closed outline that
 * meets at the vertical axis, so there is no nested contour and the evenodd setting does not
 * change the fill.
 */
export function ChartUpIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M29 26a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1V6A1 1 0 0 1 5 6V19.586l6.293-6.293a1 1 0 0 1 1.415 0L16 16.586L22.586 10H20a1 1 0 0 1 0-2h5a1 1 0 0 1 1 1v5a1 1 0 0 1-2 0V11.414l-7.292 7.294a1 1 0 0 1-1.415 0L12 15.414l-7 7V25H28a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
ChartUpIcon.displayName = 'Quorvel.DesignIcons.ChartUpIcon';
