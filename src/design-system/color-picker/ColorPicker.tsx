/*
 * Lets a colour be chosen by pointer or arrow keys, in a box for saturation and brightness and on
 * a bar for hue. Both kinds of input end in `pick`, which clamps the three numbers, remembers them
 * and reports just the hex code. The caller owns that code and passes it back as `value`.
 */
import { type KeyboardEvent, type PointerEvent, useState } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { hexToHsv, hsvToHex, isHexColor } from '#src/design-system/foundations/colorValues.ts';
import { __ } from '#src/design-system/texts.ts';
import { Bar, Box, Handle, HUE_MAX } from './ColorPickerParts.tsx';
import { clamp } from '#src/core/values/numberInput.ts';

type Hsv = ReturnType<typeof hexToHsv>;

/** Follows a pressed pointer, as fractions of the element's width and height. */
function dragging(onMove: (x: number, y: number) => void) {
  function follow({ currentTarget, pointerId, clientX, clientY }: PointerEvent<HTMLElement>) {
    // Without capture the pointer is merely hovering. Capture also continues outside the element,
    // so the fractions can fall below 0 or exceed 1; `pick` clamps the result.
    if (!currentTarget.hasPointerCapture(pointerId)) return;
    const { left, top, width, height } = currentTarget.getBoundingClientRect();
    onMove((clientX - left) / width, (clientY - top) / height);
  }
  return {
    onPointerDown(event: PointerEvent<HTMLElement>) {
      if (event.button !== 0) return;
      // Must come before `follow`, which ignores a pointer without capture; this way the press
      // itself already moves the handle.
      event.currentTarget.setPointerCapture(event.pointerId);
      follow(event);
    },
    onPointerMove: follow,
  };
}

const ARROWS: Record<string, [right: number, up: number] | undefined> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, 1],
  ArrowDown: [0, -1],
};

/** A handle that the arrow keys move; with Shift, by ten. */
const movable = (onMove: (right: number, up: number) => void) => ({
  role: 'slider',
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    const arrow = ARROWS[event.key];
    if (!arrow) return;
    event.preventDefault();
    const step = event.shiftKey ? 10 : 1;
    onMove(arrow[0] * step, arrow[1] * step);
  },
});

interface ColorPickerOptions {
  /** Such as "#6950f3". */
  value: string;
  onChange: (hex: string) => void;
}

export function ColorPicker({
  value,
  onChange,
  ...rest
}: Omit<HtmlProps<'div', ColorPickerOptions>, 'children'>) {
  // Greys and black have no hue: the handles would jump if their position always came from the value.
  const [picked, setPicked] = useState<Hsv>([0, 0, 0]);
  // After picking black at hue 200, the value is "#000000", which has lost the hue; the picked
  // numbers still give that code, so hue 200 stays. Only `value` is lowercased, so this relies on
  // `hsvToHex` returning lowercase. While the value isn't a hex colour, the last picked numbers
  // stay too.
  const isPicked = !isHexColor(value) || hsvToHex(...picked) === value.toLowerCase();
  const [hue, saturation, brightness] = isPicked ? picked : hexToHsv(value);

  // The bar passes a hue alone, so the other two keep their current numbers. A press at a quarter
  // of the bar's width gives 360 × 0.75 = 270, and the right arrow lowers the hue, as the bar runs
  // down to 0.
  function pick(nextHue: number, nextSaturation = saturation, nextBrightness = brightness) {
    const next: Hsv = [
      clamp(nextHue, 0, HUE_MAX),
      clamp(nextSaturation, 0, 100),
      clamp(nextBrightness, 0, 100),
    ];
    setPicked(next);
    onChange(hsvToHex(...next));
  }

  return (
    <div {...getHtmlProps(rest, 'mi-col__wrapper')}>
      <Box {...dragging((x, y) => pick(hue, x * 100, 100 - y * 100))}>
        <Box.Background hue={hue} />
        <Handle
          saturation={saturation}
          brightness={brightness}
          {...movable((right, up) => pick(hue, saturation + right, brightness + up))}
          aria-label={__('Saturation and brightness')}
          aria-valuenow={Math.round(saturation)}
          aria-valuetext={__('Saturation %{saturation}, brightness %{brightness}', {
            saturation: Math.round(saturation),
            brightness: Math.round(brightness),
          })}
        />
      </Box>
      <Bar {...dragging((x) => pick(HUE_MAX * (1 - x)))}>
        <Handle
          hue={hue}
          {...movable((right, up) => pick(hue - right + up))}
          aria-label={__('Hue')}
          aria-valuemax={HUE_MAX}
          aria-valuenow={Math.round(hue)}
        />
      </Bar>
    </div>
  );
}
ColorPicker.displayName = 'Quorvel.DesignSystem.ColorPicker';
ColorPicker.Box = Box;
ColorPicker.Bar = Bar;
ColorPicker.Handle = Handle;
