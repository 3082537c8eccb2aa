import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface ReloadFailureProps {
  onRetry: () => unknown;
  /** For a part of the content that couldn't be loaded at all, such as a field's options. */
  description?: string;
}

/** Shown above content that couldn't be refreshed, so that nobody relies on outdated data unknowingly. */
export const ReloadFailure = ({ onRetry, description }: ReloadFailureProps) => (
  <Callout
    role="alert"
    variant="warning"
    description={description ?? __('We couldn’t get the latest version, so this may be out of date.')}
    suffix={
      <Button variant="secondary" size="s" onAction={onRetry}>
        {__('Retry')}
      </Button>
    }
  />
);
