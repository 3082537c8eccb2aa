/*
 * Supplies the screens on which an integration is disabled. Each one runs its switch-off and goes
 * to the page for afterwards only if that worked. The tracking screens catch a rejection
 * themselves, whereas the actions for Google Reserve and Meta bookings have already reported a
 * failure and resolve to false.
 */
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { INTEGRATION_ID } from '#src/core/wire.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { IntegrationDisableScreen } from '#src/settings/shared/IntegrationDisableScreen.tsx';
import { __, html__ } from '#src/settings/texts.ts';
import { useGoogleReserveOptOut, useTrackingCode } from './marketingApi.ts';
import { disconnectMetaBookings } from './metaBookings.ts';
import { TRACKING_SERVICES } from './trackingServices.ts';
import type { TrackingProvider } from './wire.ts';

/**
 * Serves both tracking providers. The integration id, used for the screen and its addresses, is
 * looked up from the provider.
 */
function TrackingDisableScreen({ provider }: { provider: TrackingProvider }) {
  const { integration } = TRACKING_SERVICES[provider];
  const { disableTrackingCode } = useTrackingCode(provider);
  async function turnOff() {
    try {
      await disableTrackingCode();
    } catch (error) {
      // The return matters: without it, a failed request would still lead to the page that follows
      // a successful disabling.
      return reportAndToastError(error);
    }
    redirectTo(ADD_ONS_PATHS.afterDisable(integration));
  }
  return (
    <IntegrationDisableScreen
      integration={integration}
      onCtaClick={turnOff}
      content={
        <Callout
          id="disable-integration-banner"
          description={html__('Having trouble with the integration? <link />.', null, {
            // Leads to the integration's own page, where the ID can be corrected without disabling
            // anything.
            link: () => (
              <Link text={__('Update your tracking ID')} linkTo={ADD_ONS_PATHS.integration(integration)} />
            ),
          })}
        />
      }
    />
  );
}

export const GoogleAnalyticsDisableScreen = () => <TrackingDisableScreen provider="google" />;
export const MetaPixelDisableScreen = () => <TrackingDisableScreen provider="facebook" />;

export function GoogleReserveDisableScreen() {
  const { disableGoogleReserve } = useGoogleReserveOptOut();
  const integration = INTEGRATION_ID.GOOGLE_RESERVE;
  return (
    <IntegrationDisableScreen
      integration={integration}
      onCtaClick={async () => {
        // False means that the opt-out was not saved and a toast has said so; the person then
        // stays here and can try again.
        if (await disableGoogleReserve()) redirectTo(ADD_ONS_PATHS.afterDisable(integration));
      }}
    />
  );
}

export function MetaBookingsDisableScreen() {
  const integration = INTEGRATION_ID.FB_AND_IG_BOOKINGS;
  return (
    <IntegrationDisableScreen
      integration={integration}
      onCtaClick={async () => {
        // Waits for the disconnection in the same way, as leaving earlier would present a
        // connection that may still exist as ended.
        if (await disconnectMetaBookings()) redirectTo(ADD_ONS_PATHS.afterDisable(integration));
      }}
    />
  );
}
