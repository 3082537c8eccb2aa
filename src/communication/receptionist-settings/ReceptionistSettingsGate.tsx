/*
 * Decides whether the settings wrapped in it are drawn at all. Until the receptionist is complete,
 * a spinner, a load failure or an invitation to set it up takes their place.
 */
import type { ReactNode } from 'react';
import { useReceptionistSettingsState } from '#src/communication/receptionist/agents.ts';
import { RECEPTIONIST_SETUP_PATH } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';

/** Wraps the settings of DI Vezavoriz: until it is set up, there is nothing to set. */
export default function ReceptionistSettingsGate({ children }: { children: ReactNode }) {
  const { isLoading, isComplete, error, retry } = useReceptionistSettingsState();
  // Checked first, so settings that can be shown aren't hidden by loading or an error. The
  // invitation comes last: it is true only when nothing is pending and nothing failed.
  if (isComplete) return children;
  if (isLoading) return <PageSpinner />;
  if (error) return <LoadFailure isWhole error={error} onRetry={retry} />;
  return (
    <EmptyState
      about="messages"
      isWhole
      headerAs="h1"
      header={__('DI Vezavoriz isn’t set up yet')}
      description={__('It answers calls and messages when your team can’t.')}
      action={{ text: __('Set up'), linkTo: RECEPTIONIST_SETUP_PATH }}
    />
  );
}
