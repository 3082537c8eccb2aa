// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a page with a folded corner and an up arrow inside. Under the even-odd rule the page edge
 * counts one, its interior two and the arrow three, so the arrow is filled again.
 */
export function FileUploadIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26.708 10.293l-7-7A1 1 0 0 0 19 3H7A2 2 0 0 0 5 5V27a2 2 0 0 0 2 2H25a2 2 0 0 0 2-2V11a1 1 0 0 0-.292-.707ZM20 6.414L23.586 10H20ZM25 27H7V5H18v6a1 1 0 0 0 1 1h6V27Zm-5.292-9.707a1 1 0 0 1-1.415 1.415L17 17.414V23a1 1 0 0 1-2 0V17.414l-1.292 1.294a1 1 0 0 1-1.415-1.415l3-3a1 1 0 0 1 1.415 0Z" /></svg>
    </Icon>
  );
}
FileUploadIcon.displayName = 'Quorvel.DesignIcons.FileUploadIcon';
