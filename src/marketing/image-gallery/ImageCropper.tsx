/*
 * Shows a picture with a crop frame that can be moved as a whole or by its edges and corners. The
 * crop belongs to the caller: a grip turns a movement into per cent of the picture, `moveGrip`
 * works out the new rectangle, `onChange` hands it up, and it comes back as `crop` to be drawn.
 * The frame appears once the caller passes a crop, for which `onLoad` supplies the picture's
 * natural size.
 */
import { useRef } from 'react';
import { useMove } from 'react-aria';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/marketing/texts.ts';
import { type CropRectangle, type Grip, moveGrip } from './cropRectangle.ts';

const stage = css({
  position: 'relative',
  width: 'fit-content',
  maxWidth: 'fullWidth',
  marginInline: 'auto',
  userSelect: 'none',
  '& > img': { display: 'block', maxWidth: 'fullWidth', maxHeight: '[min(56vh, 560px)]' },
});
/**
 * Cuts the frame's huge shadow off at the picture's edge. The grips lie in a layer of their own,
 * because the outer halves of the corners would be cut off here as well.
 */
const shade = css({ position: 'absolute', inset: '0', overflow: 'hidden' });
/**
 * The shadow darkens everything around the frame, so no separate shapes are needed for the four
 * sides.
 */
const frame = css({
  position: 'absolute',
  border: '[2px solid #fff]',
  boxShadow: '[0 0 0 9999px rgb(0 0 0 / .55)]',
});
const grips = css({ position: 'absolute' });
/**
 * Without `touchAction` a finger would scroll the page instead of moving the grip. A corner is a
 * 44px target, centred on its point by the margin of -22px, with a visible dot of 44 - 2 × 14 =
 * 16px.
 */
const grip = recipe({
  base: { position: 'absolute', touchAction: 'none' },
  variants: {
    kind: {
      frame: { inset: '0', cursor: 'move' },
      edge: {},
      corner: {
        width: '[44px]',
        height: '[44px]',
        margin: '[-22px]',
        borderRadius: 'rounded',
        _before: {
          content: '""',
          position: 'absolute',
          inset: '[14px]',
          borderRadius: 'rounded',
          background: '[#fff]',
          boxShadow: '[0 0 0 1px rgb(0 0 0 / .4)]',
        },
      },
    },
  },
});

const EDGE = '12px';
const cursorOf = ({ x, y }: Grip) => {
  if (!x) return 'ns-resize';
  if (!y) return 'ew-resize';
  // Equal signs mean top left (-1, -1) or bottom right (1, 1), which share a diagonal.
  return x === y ? 'nwse-resize' : 'nesw-resize';
};

/** Uses left and right, because a picture isn't mirrored in languages that run from right to left. */
function placeOf({ x, y }: Grip) {
  // An edge becomes a 12px strip that ends 12px before the corners: `{ x: -1, y: 0 }` gives left
  // 0, top and bottom 12px, width 12px. Corners get their position here and their size from the
  // recipe.
  const across = x < 0 ? { left: 0 } : x > 0 ? { right: 0 } : { left: EDGE, right: EDGE };
  const down = y < 0 ? { top: 0 } : y > 0 ? { bottom: 0 } : { top: EDGE, bottom: EDGE };
  if (x && y) return { ...across, ...down };
  return { ...across, ...down, [x ? 'width' : 'height']: EDGE };
}

interface CropGripProps {
  crop: CropRectangle;
  grip: Grip;
  /** Only for corners: edges can't be moved by keyboard. */
  label?: string;
  onChange: (crop: CropRectangle) => void;
}

function CropGrip({ crop, grip: ends, label, onChange }: CropGripProps) {
  const ref = useRef<HTMLButtonElement>(null);
  // The whole movement since it began, so that an edge can move on after it has snapped.
  const start = useRef({ crop, right: 0, down: 0 });
  const { moveProps } = useMove({
    onMoveStart() {
      // Takes the crop of the latest render as the base for the whole movement.
      start.current = { crop, right: 0, down: 0 };
    },
    onMove({ deltaX, deltaY, pointerType }) {
      // From the button through the layer of grips to the stage, which is as large as the picture.
      // Another element in between would make the shares wrong.
      const { clientWidth, clientHeight } = ref.current!.parentElement!.parentElement!;
      const byKey = pointerType === 'keyboard';
      const { current } = start;
      // Pixels become per cent, so 40px on a picture 800px wide are 5. The delta of an arrow key
      // is taken as per cent directly.
      current.right += byKey ? deltaX : (deltaX / clientWidth) * 100;
      current.down += byKey ? deltaY : (deltaY / clientHeight) * 100;
      // Starts from the first crop with the summed distance. With the latest crop, an edge on 25
      // that is dragged by 0.5 at a time would snap back every time; the sum reaches 26 and gets
      // free.
      onChange(moveGrip(current.crop, ends, current.right, current.down));
    },
  });
  const isFrame = !ends.x && !ends.y;
  const kind = isFrame ? 'frame' : ends.x && ends.y ? 'corner' : 'edge';
  return (
    <button
      type="button"
      {...moveProps}
      ref={ref}
      className={grip({ kind })}
      style={isFrame ? undefined : { ...placeOf(ends), cursor: cursorOf(ends) }}
      {...(label ? { 'aria-label': label } : { tabIndex: -1, 'aria-hidden': true })}
    />
  );
}

/**
 * Ignores the unit, so the crop has to be in per cent already.
 */
const inside = ({ x, y, width, height }: CropRectangle) => ({
  left: `${x}%`,
  top: `${y}%`,
  width: `${width}%`,
  height: `${height}%`,
});

interface ImageCropperProps {
  url: string;
  /** Undefined until the picture's size is known. */
  crop: CropRectangle | undefined;
  onChange: (crop: CropRectangle) => void;
  onLoad: (size: { width: number; height: number }) => void;
  onError: () => void;
}

/** A frame in any ratio, which finger, mouse and arrow keys move over the picture. */
export function ImageCropper({ url, crop, onChange, onLoad, onError }: ImageCropperProps) {
  // The order matters: later buttons lie on top, so edges win over the area that moves the frame,
  // and corners win over both.
  const places: [Grip, string?][] = [
    [{ x: 0, y: 0 }, __('Move the frame')],
    [{ x: 0, y: -1 }],
    [{ x: 1, y: 0 }],
    [{ x: 0, y: 1 }],
    [{ x: -1, y: 0 }],
    [{ x: -1, y: -1 }, __('Top left corner')],
    [{ x: 1, y: -1 }, __('Top right corner')],
    [{ x: 1, y: 1 }, __('Bottom right corner')],
    [{ x: -1, y: 1 }, __('Bottom left corner')],
  ];
  return (
    <div className={stage} dir="ltr">
      <img
        src={url}
        alt=""
        draggable={false}
        onLoad={({ currentTarget: image }) =>
          onLoad({ width: image.naturalWidth, height: image.naturalHeight })
        }
        onError={onError}
      />
      {crop && (
        <>
          <div className={shade}>
            <div className={frame} style={inside(crop)} />
          </div>
          <div className={grips} style={inside(crop)}>
            {places.map(([ends, label]) => (
              <CropGrip
                key={`${ends.x} ${ends.y}`}
                grip={ends}
                crop={crop}
                label={label}
                onChange={onChange}
              />
            ))}
          </div>
        </>
      )}
    </div>
  );
}
