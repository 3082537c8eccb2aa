// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The upper bar spans x 5 to 29 and the lower one x 3 to 27, a shift that follows the slant of the
 * uprights.
 */
export function HashIcon(props: IconProps) {
  // Children nested in JSX replace any children value carried by the spread props, so a caller
  // can't swap the drawing.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 11H21.925l1.059-5.821a1 1 0 0 0-1.968-.358L19.891 11H13.925l1.059-5.821a1 1 0 0 0-1.968-.358L11.893 11H6a1 1 0 0 0 0 2h5.529l-1.091 6H4a1 1 0 0 0 0 2h6.075L9.016 26.821a1 1 0 0 0 .805 1.163A.974.974 0 0 0 10 28a1 1 0 0 0 .983-.821L12.108 21h5.967l-1.059 5.821a1 1 0 0 0 .805 1.163A.974.974 0 0 0 18 28a1 1 0 0 0 .983-.821L20.108 21H26a1 1 0 0 0 0-2H20.471l1.092-6H28a1 1 0 0 0 0-2Zm-9.562 8H12.471l1.092-6h5.966Z" /></svg>
    </Icon>
  );
}
HashIcon.displayName = 'Quorvel.DesignIcons.HashIcon';
