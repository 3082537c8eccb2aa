/*
 * Draws the radio field for `saleChannel` and, under it, a banner for what still has to be set up
 * before gift cards can be sold online. The field is bound to the gift card settings form, so the
 * component has to be rendered inside that form. Availability comes from the store and decides
 * only which choices are disabled and which banner appears. It doesn't change a channel that is
 * already chosen.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/catalog/texts.ts';
import { GIFT_CARD_CONSTANTS } from '#src/catalog/wire.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { ActionBanner } from '#src/shared-ui/banners/ActionBanner.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { GiftCardSettings } from './giftCardConfig.ts';
import { useGiftCardsAvailability } from './useGiftCardsAvailability.ts';

const Fields = FormBinding.of<GiftCardSettings>();

const { IN_STORE, ALL, ONLINE } = GIFT_CARD_CONSTANTS.SALE_CHANNEL;

/**
 * A false `linkTo` becomes undefined, so callers can write `condition && path`. The text still
 * shows when there is nowhere to link to.
 */
const Missing = ({ text, linkTo }: { text: string; linkTo: string | false }) => (
  <ActionBanner rounded disableSafeArea text={text} buttonText={__('Set up')} linkTo={linkTo || undefined} />
);

/** Where gift cards are sold, and what is missing for selling them online. */
export function GiftCardChannels() {
  const { editBillingInfo } = usePermissions();
  const availability = useGiftCardsAvailability();
  // With card payments permitted and on but no published location, the first flag is false, but
  // `giftCardsAvailableOnline` is false too, so both online choices are disabled.
  const disabled = availability.giftCardsAvailableInStoreOnly || !availability.giftCardsAvailableOnline;
  return (
    <>
      <Fields.RadioMultipleField
        name="saleChannel"
        label={__('Where gift cards are sold')}
        options={[
          { value: IN_STORE, label: __('In store') },
          { value: ALL, label: __('In store and online'), disabled },
          { value: ONLINE, label: __('Online only'), disabled },
        ]}
      />
      {availability.showPaymentsUpsellingBanner && (
        <Missing
          text={__('Set up card payments to sell gift cards online.')}
          linkTo={editBillingInfo && CARD_PROCESSING_PATHS.ROOT}
        />
      )}
      {availability.showOnlineProfileUpsellingBanner && (
        <Missing
          text={__('Publish a location to sell gift cards online.')}
          linkTo={moduleRegistry.hasPage(ONLINE_BOOKING_PATHS.ROOT) && ONLINE_BOOKING_PATHS.ROOT}
        />
      )}
    </>
  );
}
