// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * One contour goes around six arms, so nothing overlaps at the centre. The inner corners, such as
 * (18, 16) and (17, 14.268), lie 2 units from (16, 16) and form a regular hexagon. That gives arms
 * 2 units wide at 60-degree steps. Moving one corner alone would make the neighbouring arms
 * uneven.
 */
export function SnowflakeIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27.971 18.761a1 1 0 0 1-.732 1.21l-3.08.75l.807 3.014a1 1 0 0 1-.707 1.225A1.031 1.031 0 0 1 24 25a1 1 0 0 1-.965-.741l-.965-3.6L17 17.733v5.853l2.708 2.707a1 1 0 0 1-1.415 1.415L16 25.414l-2.292 2.294a1 1 0 0 1-1.415-1.415L15 23.586V17.733L9.931 20.659l-.965 3.6A1 1 0 0 1 8 25a1.031 1.031 0 0 1-.26-.034a1 1 0 0 1-.707-1.225l.807-3.013l-3.08-.75a1 1 0 0 1 .478-1.943l3.681.904L14 16L8.92 13.068l-3.681.903A.981.981 0 0 1 5 14a1 1 0 0 1-.239-1.971l3.08-.75l-.807-3.02a1 1 0 0 1 1.932-.518l.965 3.6L15 14.268V8.414L12.293 5.708a1 1 0 0 1 1.415-1.416L16 6.586l2.293-2.294a1 1 0 0 1 1.415 1.416L17 8.414v5.854l5.069-2.927l.965-3.6a1 1 0 0 1 1.932.518l-.807 3.014l3.08.75A1 1 0 0 1 27 14a.981.981 0 0 1-.239-.029l-3.681-.904L18 16l5.08 2.933l3.681-.904a1 1 0 0 1 1.21.732Z" /></svg>
    </Icon>
  );
}
SnowflakeIcon.displayName = 'Quorvel.DesignIcons.SnowflakeIcon';
