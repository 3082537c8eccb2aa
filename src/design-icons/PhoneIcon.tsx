// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The outline is the area between two contours wound in opposite directions, which the nonzero
 * rule needs to leave the middle empty. Both long curves are centred on (22, 10), with radii of
 * about 18 and 16, hence the 2-unit stroke. The zero-length h0 and the tiny curve beside it have
 * no visible effect.
 */
export function PhoneIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27.796 19.808l-5.888-2.639l-.017-.008a2 2 0 0 0-1.896.175a1.015 1.015 0 0 0-.094.07L16.859 20c-1.928-.936-3.918-2.911-4.854-4.814l2.598-3.088c.025-.032.048-.063.071-.097a2 2 0 0 0 .165-1.882v-.015L12.193 4.205a2 2 0 0 0-2.078-1.19A7.033 7.033 0 0 0 4 10c0 9.925 8.075 18 18 18a7.033 7.033 0 0 0 6.985-6.115a2 2 0 0 0-1.189-2.077ZM22 26A16.017 16.017 0 0 1 6 10a5.025 5.025 0 0 1 4.359-5a.076.076 0 0 0 0 .015l2.625 5.875L10.4 13.983a.766.766 0 0 0-.071.096a2 2 0 0 0-.125 1.962c1.132 2.316 3.466 4.633 5.807 5.764a2 2 0 0 0 1.969-.142a1.055 1.055 0 0 0 .093-.07L21.111 19l5.875 2.631h0c0 0 .01 0 .014 0A5.026 5.026 0 0 1 22 26Z" /></svg>
    </Icon>
  );
}
PhoneIcon.displayName = 'Quorvel.DesignIcons.PhoneIcon';
