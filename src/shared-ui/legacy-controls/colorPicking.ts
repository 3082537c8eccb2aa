import { clamp } from '#src/core/values/numberInput.ts';

export const HEX_COLOR_PATTERN = /^#([\da-f]{3}){1,2}$/i;

/** The colour at a pointer's position in the window; outside the area, that of the nearest edge. */
export function getColorPickerPosition(x: number, y: number, area: Pick<Element, 'getBoundingClientRect'>) {
  const { left, top, width, height } = area.getBoundingClientRect();
  const [posLeft, posTop] = [clamp(x - left, 0, width), clamp(y - top, 0, height)];
  const [across, down] = [width ? posLeft / width : 0, height ? posTop / height : 0];
  return {
    newHue: 360 - across * 360,
    newSaturation: across * 100,
    newBrightness: 100 - down * 100,
    posLeft,
    posTop,
  };
}
