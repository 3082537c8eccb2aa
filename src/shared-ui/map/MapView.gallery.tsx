import { MapView } from './MapView.tsx';

export default {
  'With a pin': () => (
    <MapView center={{ lat: 51.5214, lng: -0.1539 }}>
      <MapView.TooltipPin>Fern & Fold, Marylebone</MapView.TooltipPin>
      <MapView.NextDSControls />
    </MapView>
  ),
  'Older controls': () => (
    <MapView center={{ lat: 50.0875, lng: 14.4213 }} zoom={13} mapStyle="plain">
      <MapView.Controls />
    </MapView>
  ),
};
