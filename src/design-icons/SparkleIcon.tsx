// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A large four-pointed star centred on (14, 18) is hollowed out by an inner contour wound the
 * other way. Two small plus signs sit at (22, 5) and (28, 11), with arms reaching 4 and 3 units.
 * They are separate contours, so they stay solid.
 */
export function SparkleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M24.698 16.133L18.25 13.75L15.875 7.298a1.99 1.99 0 0 0-3.735 0L9.75 13.75L3.298 16.125a1.99 1.99 0 0 0 0 3.735L9.75 22.25l2.375 6.453a1.99 1.99 0 0 0 3.735 0l2.39-6.453l6.453-2.375a1.99 1.99 0 0 0 0-3.735Zm-7.573 4.395a1 1 0 0 0-.592.592L14 27.981l-2.527-6.856a1 1 0 0 0-.598-.597L4.019 18l6.856-2.527a1 1 0 0 0 .598-.598L14 8.019l2.528 6.856a1 1 0 0 0 .592.593L23.981 18ZM18 5a1 1 0 0 1 1-1h2V2a1 1 0 0 1 2 0V4h2a1 1 0 0 1 0 2H23V8a1 1 0 0 1-2 0V6H19a1 1 0 0 1-1-1Zm13 6a1 1 0 0 1-1 1H29v1a1 1 0 0 1-2 0V12H26a1 1 0 0 1 0-2h1V9a1 1 0 0 1 2 0v1h1a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
SparkleIcon.displayName = 'Quorvel.DesignIcons.SparkleIcon';
