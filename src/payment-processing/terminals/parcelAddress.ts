import { comma } from '#src/localisation/texts/comma.ts';
import type { LocationAddress } from '#src/settings/wire.ts';

interface Place {
  address?: string | null;
  addressDetails?: Pick<LocationAddress, 'street' | 'apartment' | 'district'>;
}

/** What stands above the town on a parcel. The list of locations has the street alone. */
export function parcelAddress({ address, addressDetails }: Place) {
  const { street = address, apartment, district } = addressDetails ?? {};
  return [street, apartment, district].filter(Boolean).join(comma());
}
