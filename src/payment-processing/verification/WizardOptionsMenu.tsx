/*
 * Shows the wizard's menu with a preview of the public profile and a way to save and leave. The
 * saving itself comes from the caller; the menu only tracks whether it is still running.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { getMarketplaceProviderUrl } from '#src/core/paths/publicLinks.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { DropdownAction } from '#src/shared-ui/legacy-actions/DropdownAction.tsx';
import { DropdownMenuWithChevron } from '#src/shared-ui/legacy-actions/dropdownButtons.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface WizardOptionsMenuProps {
  /** Saves and leaves. */
  handleSave: () => Promise<unknown>;
  /** By default the business's page on the marketplace. */
  previewUrl?: string;
}

/** On a phone, × does the same. */
export function WizardOptionsMenu({ handleSave, previewUrl }: WizardOptionsMenuProps) {
  const isMobile = useIsMobile();
  const providerId = useSelector(providerSelectors.getProvider)?.id ?? '';
  const [isPending, setPending] = useState(false);
  // Has to stay below the hooks, which React needs in the same order on each render.
  if (isMobile) return null;

  const profileUrl = previewUrl ?? getMarketplaceProviderUrl(providerId);
  // `noopener` keeps the opened page from reaching this window.
  const preview = () => window.open(profileUrl, '_blank', 'noopener,noreferrer');
  const saveAndExit = () => {
    setPending(true);
    // `finally` ends the pending state after a failure too, so the menu can be used again.
    void handleSave().finally(() => setPending(false));
  };
  return (
    <DropdownMenuWithChevron
      optionsText={__('Options')}
      closeActionText={__('Close')}
      qaType="options-button"
      isPending={isPending}
    >
      <DropdownAction onAction={preview}>{__('Preview profile')}</DropdownAction>
      <DropdownAction onAction={saveAndExit}>{__('Save and exit')}</DropdownAction>
    </DropdownMenuWithChevron>
  );
}
