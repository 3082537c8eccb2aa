/*
 * Asks whether something should be copied to all available days; it only draws the callout and its
 * button, and the copying is left to `onCopy`.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { __ } from '#src/shared-ui/texts.ts';

export const CopyToAllDaysBanner = ({ onCopy, className }: { onCopy: () => void; className?: string }) => (
  <Callout
    variant="accent"
    css={{ alignItems: 'center' }}
    className={className}
    description={__('Copy to all available days?')}
    suffix={
      <Button variant="secondary" size="m" onAction={onCopy}>
        {__('Copy')}
      </Button>
    }
  />
);
