// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The first path is an outline with its inside cut out by evenodd. The second adds a solid dot of
 * radius 1.5 at (10.5, 10.5), within that hollow, so it stays visible.
 */
export function TagIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M30.414 17L18 4.586A1.983 1.983 0 0 0 16.586 4H5A1 1 0 0 0 4 5V16.586A1.983 1.983 0 0 0 4.586 18L17 30.414a2 2 0 0 0 2.829 0L30.414 19.829a2 2 0 0 0 0-2.829Zm-12 12L6 16.586V6H16.586L29 18.414Z" /><path d="M12 10.5A1.5 1.5 0 1 1 10.5 9A1.5 1.5 0 0 1 12 10.5Z" /></svg>
    </Icon>
  );
}
TagIcon.displayName = 'Quorvel.DesignIcons.TagIcon';
