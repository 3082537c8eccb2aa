/*
 * Loads the map service, builds a map behind the children and hands it to them through
 * `MapContext`. The map is created from the first props; later changes of centre, zoom and style
 * reach it through effects that do nothing until it exists. If loading fails, a note replaces both
 * the canvas and the children.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { googleMapsLoader } from '#src/core/browser/googleMapsLoader.ts';
import { settings } from '#src/core/startup/settings.ts';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { type LiveMap, MAP_STYLES, MapContext, type MapPoint } from './MapContext.ts';
import { MapControls, MapDraggablePin, MapNextDSControls, MapTooltipPin } from './mapOverlays.tsx';

const frame = classOf({
  position: 'relative',
  isolation: 'isolate',
  display: 'grid',
  placeContent: 'center',
  justifyItems: 'center',
  gap: '100',
  minHeight: '[240px]',
  overflow: 'hidden',
  borderRadius: 'l',
});
/**
 * Taken out of the frame's grid, so the children are centred as if the canvas weren't there.
 */
const canvas = classOf({ position: 'absolute', inset: '0' });

interface MapOptions {
  center: MapPoint;
  zoom?: number;
  mapStyle?: keyof typeof MAP_STYLES;
}

/**
 * Narrows the service's own map class to the methods listed in `LiveMap`.
 */
type MapConstructor = new (element: HTMLElement, options: object) => LiveMap;

/** A map around one place, with its children on top. The map service is loaded when the first map is rendered. */
export function MapView({
  center: { lat, lng },
  zoom = 15,
  mapStyle = 'regular',
  children,
  ...rest
}: HtmlProps<'div', MapOptions>) {
  const canvasRef = useRef<HTMLDivElement>(null);
  // Keeps the same object for the life of the component, so a new centre or zoom doesn't run the
  // loading effect again and build a second map.
  const [first] = useState({ center: { lat, lng }, zoom, disableDefaultUI: true });
  const [map, setMap] = useState<LiveMap>();
  const [hasFailed, setHasFailed] = useState(false);
  // Without the memo, each render would pass a new object and render the context's readers again.
  const context = useMemo(() => ({ map }), [map]);

  // The ref is null if the view was unmounted while the service was loading, and then no map is
  // built. The `catch` comes last, so an error from the constructor also leads to the note.
  useEffect(() => {
    googleMapsLoader
      .load(settings.GMAPS_API_KEY ?? '')
      .then((maps) => canvasRef.current && setMap(new (maps.Map as MapConstructor)(canvasRef.current, first)))
      .catch(() => setHasFailed(true));
  }, [first]);
  // Depends on the two numbers, not on the `center` object. A caller can pass a new `{ lat: 51.5,
  // lng: -0.1 }` at each render without pulling back a map that the user has moved.
  useEffect(() => {
    map?.setCenter({ lat, lng });
  }, [map, lat, lng]);
  useEffect(() => {
    map?.setZoom(zoom);
  }, [map, zoom]);
  // This also sets the style for the first time, as `first` contains none.
  useEffect(() => {
    map?.setOptions({ styles: MAP_STYLES[mapStyle] });
  }, [map, mapStyle]);

  // Busy until there is a map or a failure, so a failed load doesn't leave it busy for good.
  return (
    <div {...getHtmlProps(rest, frame, groundClassNames.gray)} aria-busy={!map && !hasFailed}>
      {hasFailed ? (
        <>
          <MapPinIcon size="l" color="neutralFaded" />
          <Text color="neutralFaded">{__('The map isn’t available.')}</Text>
        </>
      ) : (
        <MapContext value={context}>
          <div ref={canvasRef} className={canvas} />
          {children}
        </MapContext>
      )}
    </div>
  );
}

MapView.Controls = MapControls;
MapView.NextDSControls = MapNextDSControls;
MapView.TooltipPin = MapTooltipPin;
MapView.DraggablePin = MapDraggablePin;
