/*
 * Presents booking from Google before and after it is enabled. Enabling happens right on the
 * introduction, by withdrawing the business's opt-out, while the details only link to the disable
 * page, where the opt-out is set again.
 */
import { INTEGRATION_ID } from '#src/core/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { AddOnIntroduction, BenefitList } from '#src/settings/shared/addOnParts.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { __ } from '#src/settings/texts.ts';
import { useGoogleReserveOptOut } from './marketingApi.ts';

/**
 * The button needs no error handling of its own: `enableGoogleReserve` reports a failure in a
 * toast and resolves to false instead of rejecting.
 */
export function GoogleReserveIntroduction() {
  const { enableGoogleReserve } = useGoogleReserveOptOut();
  return (
    <AddOnIntroduction
      title={__('Let people book from Google')}
      benefits={[
        __('Your business gets a “Book” button in Google Search and Google Maps.'),
        __('The button takes clients to your booking page, with your services and availability.'),
        __('Bookings from Google don’t cost extra.'),
      ]}
    >
      <Button onAction={enableGoogleReserve}>{__('Enable')}</Button>
    </AddOnIntroduction>
  );
}

/**
 * Reads no data, as the card consists of fixed explanations and a link.
 */
export const GoogleReserveDetails = () => (
  <SettingsCard
    title={__('How it works')}
    titleSuffix={
      <Button variant="secondary" linkTo={ADD_ONS_PATHS.disable(INTEGRATION_ID.GOOGLE_RESERVE)}>
        {__('Disable')}
      </Button>
    }
  >
    <BenefitList
      benefits={[
        __('Once Google finds your business, a “Book” button appears next to it.'),
        __('New bookings appear on your calendar like any other.'),
        __('Changes to your services and opening hours appear on Google automatically.'),
      ]}
    />
  </SettingsCard>
);
