/*
 * Shows the address's position on a map and lets the person correct it by moving the pin. The
 * position is read from the surrounding form and written back there, so the map holds no copy of
 * its own. Nothing is drawn without both coordinates or when the location has no address.
 */
import type { ComponentProps } from 'react';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { MapView } from '#src/shared-ui/map/MapView.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { LocationFormValues } from './locationValues.ts';

const Fields = FormBinding.of<LocationFormValues>();

/** A map for correcting the position, once the address has one. */
export function LocationMapSection({
  isOnboardingWizard = false,
  ...map
}: { isOnboardingWizard?: boolean } & Omit<ComponentProps<typeof MapView>, 'center'>) {
  const { values, setFieldValue } = Fields.useFormContext();
  const isMobile = useIsMobile();
  const { latitude, longitude, noBusinessAddress } = values.locationAddress;
  // The test is for null and not for falsiness, because 0 is a real coordinate: a place on the
  // equator has latitude 0 and must keep its map.
  if (latitude === null || longitude === null || noBusinessAddress) return null;

  const view = (
    <MapView {...map} center={{ lat: latitude, lng: longitude }} zoom={17}>
      <MapView.DraggablePin
        label={__('Location on the map. Move it with the arrow keys.')}
        onMove={({ lat, lng }) => {
          // Only the coordinates change; the street, the city and the one-line text stay as they
          // were.
          void setFieldValue('locationAddress.latitude', lat);
          void setFieldValue('locationAddress.longitude', lng);
        }}
      />
      <MapView.NextDSControls />
    </MapView>
  );
  // The wizard and small screens get the bare map, without heading or section.
  if (isOnboardingWizard || isMobile) return view;
  return (
    <Flex as="section" direction="vertical" gap="150">
      <CardHead
        title={__('Map location')}
        description={__('Drag the map so the pin matches the exact location of your business location.')}
      />
      {view}
    </Flex>
  );
}
