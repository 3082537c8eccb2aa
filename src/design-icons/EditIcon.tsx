// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws an outlined pencil pointing to the lower left. Two cut-outs hollow the body and the end
 * cap separately, and the strip left between them forms the dividing line.
 */
export function EditIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.414 9.171L22.829 3.585a2 2 0 0 0-2.829 0L4.586 19A1.983 1.983 0 0 0 4 20.414V26a2 2 0 0 0 2 2h5.586A1.983 1.983 0 0 0 13 27.414L28.414 12a2 2 0 0 0 0-2.829ZM11.586 26H6V20.414l11-11L22.586 15ZM24 13.585L18.414 8l3-3L27 10.585Z" /></svg>
    </Icon>
  );
}
EditIcon.displayName = 'Quorvel.DesignIcons.EditIcon';
