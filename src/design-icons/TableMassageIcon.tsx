// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Evenodd fill makes a region solid when an odd number of contours surrounds it, so the three
 * inner shapes are holes whichever way they are drawn: the top, the raised head part and the gap
 * between the legs. That last hole stops at y 22 and the outline at 24, which leaves a crossbar 2
 * units thick.
 */
export function TableMassageIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M4 13V11.5q0-1.243.879-2.121Q5.757 8.5 7 8.5h3q1.243 0 2.121.879Q13 10.257 13 11.5V13H28q.828 0 1.414.586Q30 14.172 30 15v2q0 .828-.586 1.414Q28.828 19 28 19H23.344l1.114 3.713l1.5 5a1 1 0 0 1-.078.761a1 1 0 0 1-.593.484a1 1 0 0 1-.761-.078a1 1 0 0 1-.484-.593L22.756 24H9.244L7.958 28.287a1 1 0 0 1-.484.593a1 1 0 0 1-.761.078a1 1 0 0 1-.593-.484a1 1 0 0 1-.078-.761l1.5-5L8.656 19H4q-.828 0-1.414-.586Q2 17.828 2 17V15q0-.828.586-1.414Q3.172 13 4 13Zm1 2H4v2H28V15H5Zm6-2H6V11.5q0-.414.293-.707Q6.586 10.5 7 10.5h3q.414 0 .707.293q.293.293.293.707V13Zm10.256 6H10.744l-.9 3H22.156l-.9-3Z" /></svg>
    </Icon>
  );
}
TableMassageIcon.displayName = 'Quorvel.DesignIcons.TableMassageIcon';
