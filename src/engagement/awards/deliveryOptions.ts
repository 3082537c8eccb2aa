/*
 * Builds the two delivery choices for the address form, with texts translated at each call. A
 * blank provider name selects a description without a name; otherwise the name is inserted as
 * given, with its outer spaces.
 */
import { __ } from '#src/engagement/texts.ts';
import { AWARD_DELIVERY } from '#src/engagement/wire.ts';

export const getAwardDeliveryOptions = (providerName = '') => [
  {
    value: AWARD_DELIVERY.EACH_LOCATION,
    label: __('Send an award pack to each location'),
    description: providerName.trim()
      ? __('Each %{providerName} location will receive an award pack', { providerName })
      : __('Each location will receive an award pack'),
  },
  {
    value: AWARD_DELIVERY.SINGLE_ADDRESS,
    label: __('Send all award packs to one location'),
    description: __(
      'One location will receive all award packs for each location, which you can distribute as needed',
    ),
  },
];
