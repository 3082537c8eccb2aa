/*
 * Shows maps with pins and with both sets of controls, to be tried by hand.
 */
import { useState } from 'react';
import { MapView } from './MapView.tsx';

function Movable() {
  // The pin's moves set this state, which returns to `MapView` as its `center`, so the map follows
  // the pin.
  const [center, setCenter] = useState({ lat: 51.5214, lng: -0.1539 });
  return (
    <MapView center={center}>
      <MapView.DraggablePin label="Move the map with the arrow keys" onMove={setCenter} />
    </MapView>
  );
}

export default {
  'With a pin': () => (
    <MapView center={{ lat: 51.5214, lng: -0.1539 }}>
      <MapView.TooltipPin>Fern & Fold, Marylebone</MapView.TooltipPin>
      <MapView.NextDSControls />
    </MapView>
  ),
  'A pin to move': () => <Movable />,
  'Older controls': () => (
    <MapView center={{ lat: 50.0875, lng: 14.4213 }} zoom={13} mapStyle="plain">
      <MapView.Controls />
    </MapView>
  ),
};
