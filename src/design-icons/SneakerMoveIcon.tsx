// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The shoe is an outer contour with an oppositely wound cutout. That cutout detours around a short
 * diagonal, leaving an inked line with a round end on the upper. The two bars at the lower left
 * are separate contours and need no particular direction.
 */
export function SneakerMoveIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.895 20.829L25.316 19.04A5.968 5.968 0 0 1 22 13.674V10a1 1 0 0 0-1-1a6.006 6.006 0 0 1-6-6a1 1 0 0 0-1.604-.796L3.766 9.5l-.025.02a2 2 0 0 0-.155 2.969L17.8 26.708a1 1 0 0 0 .708.292H28a2 2 0 0 0 2-2V22.618a1.99 1.99 0 0 0-1.105-1.789ZM28 25H18.921L5 11.079l1.609-1.22l4.849 4.849a1 1 0 0 0 1.417-1.415L8.218 8.639l5-3.789A8.019 8.019 0 0 0 20 10.938v2.736a7.956 7.956 0 0 0 4.423 7.155L28 22.618ZM8.85 23H4a1 1 0 0 1 0-2H8.85a1 1 0 1 1 0 2Zm5 3a1 1 0 0 1-1 1H6a1 1 0 0 1 0-2h6.85a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
SneakerMoveIcon.displayName = 'Quorvel.DesignIcons.SneakerMoveIcon';
