import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/shared-ui/texts.ts';

/** In the place of what couldn't be read. Trying again is offered where it can help. */
export function LoadFailure({ error, onRetry }: { error?: unknown; onRetry: () => unknown }) {
  const refusal = refusalOf(error);
  const reason =
    refusal && { gone: __("This couldn't be found"), forbidden: __("You can't see this") }[refusal];
  return (
    <EmptyState
      role="alert"
      variant="small"
      icon={WarningCircleIcon}
      header={reason ?? __('Oops, something went wrong')}
      primaryAction={
        !refusal && (
          <Button variant="secondary" onAction={() => onRetry()}>
            {__('Retry')}
          </Button>
        )
      }
    />
  );
}
