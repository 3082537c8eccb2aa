/*
 * Draws the button that leads from an unfinished or unpublished profile to its next setup step.
 */
import { navigateTo } from '#src/core/routing/navigation.ts';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { onlineLocationSetupPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import type { MarketplaceProfile } from '#src/marketing/wire.ts';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';

/** Continues with the parts that a location's page still lacks. */
export function GoOnlineButton({ profile: { id, missingParts } }: { profile: MarketplaceProfile }) {
  // The first missing part decides the step, so the order of missingParts matters. With an empty
  // list the step is 'publish', and the label switches on the same condition.
  const next = missingParts[0] ?? 'publish';
  return (
    <HeadButton icon={StorefrontIcon} onAction={() => navigateTo(onlineLocationSetupPath(id, next))}>
      {missingParts.length ? __('Set up profile') : __('Publish')}
    </HeadButton>
  );
}
