/*
 * Decides whether to advertise card terminals, and draws the banner that does so. The decision and
 * the drawing are separate, so the page can combine the hook's answer with its own knowledge of
 * whether the terminal list was read. The hook looks at permissions, the payments provider and the
 * store, but starts no read of the terminals itself. The banner's link depends on whether the
 * terminals page is registered.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useIsAdyenPaymentsProvider } from '#src/core/entities/useIsAdyenPaymentsProvider.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { UpsellBanner } from '#src/design-system/upsell-banner/UpsellBanner.tsx';
import { terminalSelectors } from '#src/payment-processing/terminals/terminalsApi.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

const TERMINAL = { light: '/illustrations/terminal.svg' };

/** For those who could order a first terminal. */
export function useShowTerminalsCard() {
  const { editBillingInfo } = usePermissions();
  const { isAdyenPaymentsProvider } = useIsAdyenPaymentsProvider();
  // Also false while the terminals are unread or their read has failed, so a caller has to check
  // separately that the list was loaded.
  const hasTerminal = useSelector(terminalSelectors.getTerminals).length > 0;
  const isSetUp = useSelector(providerSelectors.isQuorvelPaySetUp);
  // All four must hold. The hooks run above this line, not inside the condition, because React
  // needs them called in the same order on each render.
  return isAdyenPaymentsProvider && !hasTerminal && isSetUp && editBillingInfo;
}

export function TerminalsCard() {
  const isPhone = useIsNarrowScreen();
  const picture = <UpsellBanner.Image src={TERMINAL} alt={__('Terminal')} css={{ padding: '200' }} />;
  const learnMore = (
    <UpsellBanner.AnimatedButton size="m" icon={ArrowRightIcon} linkTo={SETTINGS_PATHS.CARD_TERMINALS}>
      {__('Learn more')}
    </UpsellBanner.AnimatedButton>
  );
  // A narrow screen gets no picture. If no page is registered for the terminals path, `action` is
  // false and the banner stays without a button, so it can't lead to a page that doesn't exist.
  return (
    <UpsellBanner size="m" background="oceanGarden" image={isPhone ? undefined : picture}>
      <UpsellBanner.Content
        title={__('In-store card payment terminals')}
        description={__(
          'Accept card, contactless, and chip and PIN payments with a card terminal fully integrated with your Quorvel account.',
        )}
        action={moduleRegistry.hasPage(SETTINGS_PATHS.CARD_TERMINALS) && learnMore}
      />
    </UpsellBanner>
  );
}
