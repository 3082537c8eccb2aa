// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A chair in profile facing right: reclined back, armrest, seat, footrest, and a post on a wide
 * foot.
 */
export function BarberChairIcon(props: IconProps) {
  // The back and the seat share one inner shape, which the even-odd rule empties. The armrest,
  // from y 9 to 11, and the post, from x 16 to 18, stay solid.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M8.225 3.038l-3.5 1a1 1 0 0 0-.041.013a1 1 0 0 0-.578.502a1 1 0 0 0-.055.763l4.5 13.5A1 1 0 0 0 9.5 19.5H16V27H11a1 1 0 0 0-1 1a1 1 0 0 0 1 1H23a1 1 0 0 0 1-1a1 1 0 0 0-1-1H18V19.5h5.382l2.724 5.447A1 1 0 0 0 27 25.5h3a1 1 0 0 0 1-1a1 1 0 0 0-1-1H27.618L25 18.264V14a1 1 0 0 0-1-1H12.709l-.7-2H20a1 1 0 0 0 1-1a1 1 0 0 0-1-1H11.309L9.444 3.67a1 1 0 0 0-1.219-.632ZM23 17.5V15H12a1 1 0 0 1-.944-.67L7.868 5.221l-1.589.454L10.221 17.5H23Z" /></svg>
    </Icon>
  );
}
BarberChairIcon.displayName = 'Quorvel.DesignIcons.BarberChairIcon';
