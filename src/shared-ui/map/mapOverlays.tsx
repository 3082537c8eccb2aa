/*
 * Draws what lies over a live map: two looks of zoom buttons, a tooltip at the centre and a pin
 * for choosing a place. The buttons and the draggable pin take the map from `MapContext`; without
 * one the buttons render nothing, while the pin still shows but reports nothing. Both pins are
 * fixed by CSS, so a chosen place is read from the map's centre, not from the pin.
 * `MapDraggablePin` never moves the map itself: for an arrow key it hands a shifted place to
 * `onMove`, and the caller has to recentre the map.
 */
import { type KeyboardEvent, type ReactNode, use, useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { MinusIcon } from '#src/design-icons/MinusIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { FloatingButtons } from '#src/design-system/actions/FloatingButtons.tsx';
import { LegacyIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { __, p__ } from '#src/shared-ui/texts.ts';
import { type LiveMap, MapContext, type MapPoint } from './MapContext.ts';

/**
 * The zoom level is read at the moment of the press, not at render, so repeated presses each start
 * from the map's current level.
 */
const zoomBy = (map: LiveMap, step: number) => () => map.setZoom(map.getZoom() + step);
const zoomInText = () => p__('Screen readers only. Plus icon button, to zoom in the map', 'Zoom in');
const zoomOutText = () => p__('Screen readers only. Minus icon button, to zoom out the map', 'Zoom out');

const CORNER = { position: 'absolute', insetInlineEnd: '150', insetBlockEnd: '150' } as const;
const box = classOf({
  ...CORNER,
  display: 'flex',
  flexDirection: 'column',
  borderRadius: 'm',
  background: 'background.elevated',
  boxShadow: 'on-map',
});

export function MapControls() {
  const { map } = use(MapContext);
  if (!map) return null;
  return (
    <div className={box}>
      <LegacyIconButton
        size="16"
        iconComponent={PlusIcon}
        aria-label={zoomInText()}
        onAction={zoomBy(map, 1)}
      />
      <LegacyIconButton
        size="16"
        iconComponent={MinusIcon}
        aria-label={zoomOutText()}
        onAction={zoomBy(map, -1)}
      />
    </div>
  );
}

export function MapNextDSControls() {
  const { map } = use(MapContext);
  if (!map) return null;
  return (
    <FloatingButtons variant="secondary" direction="vertical" css={CORNER}>
      <FloatingButtons.Item id="zoom-in" icon={PlusIcon} isLabelHidden onAction={zoomBy(map, 1)}>
        {zoomInText()}
      </FloatingButtons.Item>
      <FloatingButtons.Item id="zoom-out" icon={MinusIcon} isLabelHidden onAction={zoomBy(map, -1)}>
        {zoomOutText()}
      </FloatingButtons.Item>
    </FloatingButtons>
  );
}

// A map is never mirrored, and its centre is the same in both directions.
const pin = classOf({
  position: 'absolute',
  left: '[50%]',
  bottom: '[calc(50% + 6px)]',
  width: 'max-content',
  maxWidth: '[70%]',
  translate: '-50%',
  _after: {
    content: '""',
    position: 'absolute',
    left: '[calc(50% - 5px)]',
    bottom: '[-5px]',
    width: '[10px]',
    height: '[10px]',
    rotate: '45deg',
    background: 'background.elevated',
  },
});
/**
 * The background must match the pin's `_after` square, which passes for this box's tip. That 10px
 * square is centred on the bottom edge and turned by 45 degrees, so it reaches about 7px below an
 * edge that lies 6px above the map's centre.
 */
const bubble = classOf({
  padding: '[8px 12px]',
  borderRadius: 'm',
  background: 'background.elevated',
  boxShadow: 'on-map',
  textStyle: 'body.xs.semibold',
});

/** Points at the map's centre. */
export const MapTooltipPin = ({ children }: { children?: ReactNode }) => (
  <div className={pin}>
    <div className={bubble}>{children}</div>
  </div>
);

// Dragging it drags the map below.
const untouched = classOf({ pointerEvents: 'none', borderRadius: 'm' });

/**
 * Looked up by `event.key`. Any other key finds nothing, so Tab and Enter keep their usual effect.
 */
const ARROWS: Record<string, readonly [north: number, east: number] | undefined> = {
  ArrowUp: [1, 0],
  ArrowDown: [-1, 0],
  ArrowRight: [0, 1],
  ArrowLeft: [0, -1],
};
const STEP = 8;
const toSixPlaces = (degrees: number) => Math.round(degrees * 1e6) / 1e6;

/** Stays at the map's centre, while people move the map by dragging or with the arrow keys. */
export function MapDraggablePin({ label, onMove }: { label: string; onMove: (place: MapPoint) => void }) {
  const { map } = use(MapContext);
  // The effect below depends on this function, so an identity that changed with every render would
  // remove and add the map listener each time.
  const tellCenter = useStableCallback((north: number, east: number) => {
    if (!map) return;
    const center = map.getCenter();
    // The full 360 degrees span 256 * 2^zoom pixels, so this turns `STEP` pixels into degrees of
    // longitude. At zoom 10 that is 8 * 360 / 262144, about 0.010986; each further zoom level
    // halves it.
    const degrees = (STEP * 360) / (256 * 2 ** map.getZoom());
    onMove({
      lat: toSixPlaces(center.lat() + north * degrees),
      lng: toSixPlaces(center.lng() + east * degrees),
    });
  });
  useEffect(() => {
    // A drag has already moved the map, so a shift of 0, 0 reports the centre as it is.
    const listening = map?.addListener('dragend', () => tellCenter(0, 0));
    return () => listening?.remove();
  }, [map, tellCenter]);

  function move(event: KeyboardEvent) {
    const way = ARROWS[event.key];
    if (!way) return;
    // Arrow keys would otherwise scroll the page, and elements around the button would get the
    // same key press.
    event.preventDefault();
    event.stopPropagation();
    tellCenter(...way);
  }
  return (
    <button type="button" className={cx(pin, untouched)} aria-label={label} onKeyDown={move}>
      <div className={bubble}>
        <MapPinIcon size="l" color="accent" />
      </div>
    </button>
  );
}
