/*
 * Opens the forwarding guide, which is a modal with an address of its own.
 */
import { RECEPTIONIST_MODALS } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';

/**
 * The modal's address is built at the click, not when the module loads or the button renders.
 */
export const openForwardingGuide = () => navigateTo(getModalRouteUrl(RECEPTIONIST_MODALS.FORWARDING)());

export const SetUpForwardingButton = () => (
  <Button variant="secondary" shape="pill" onAction={openForwardingGuide}>
    {__('Set up forwarding')}
  </Button>
);
