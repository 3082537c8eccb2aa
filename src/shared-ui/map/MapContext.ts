import { createContext } from 'react';

export interface MapPoint {
  lat: number;
  lng: number;
}

interface MapStyleRule {
  featureType: string;
  elementType: string;
  stylers: { visibility: string }[];
}

/** The methods of the map service that we use. */
export interface LiveMap {
  getZoom: () => number;
  setZoom: (zoom: number) => void;
  getCenter: () => { lat: () => number; lng: () => number };
  setCenter: (center: MapPoint) => void;
  addListener: (event: 'dragend', listener: () => void) => { remove: () => void };
  setOptions: (options: { styles: MapStyleRule[] }) => void;
}

const withoutLabels = (featureType: string): MapStyleRule => ({
  featureType,
  elementType: 'labels',
  stylers: [{ visibility: 'off' }],
});

export const MAP_STYLES = {
  // Hides other businesses on a salon's map.
  regular: [withoutLabels('poi.business')],
  plain: ['road', 'poi', 'transit', 'water'].map(withoutLabels),
};

/** The map is undefined until it has loaded. */
export const MapContext = createContext<{ map?: LiveMap }>({});
