import { Component, type ReactNode } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { goOnWithLine } from '#src/core/registry/loadAnew.ts';
import { ViewPlaceContext } from '#src/core/registry/viewPlaces.ts';
import { explainAbsence, retryText, tryAgain } from '#src/shared-ui/loading/absence.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { PageMessage } from './PageMessage.tsx';

interface RetryBoundaryProps {
  children: ReactNode;
  /** What it shows. A failure ends when this changes. */
  address?: string;
  /** Replaces the message that fills a page. */
  renderFailure?: (retry: () => void, error: unknown) => ReactNode;
}

/**
 * Limits a crash to one part of the screen. "Retry" renders the part again; if its code never arrived, it reloads the
 * whole page, and asks first if changes would be lost.
 */
export class RetryBoundary extends Component<RetryBoundaryProps, { error: unknown }> {
  override state = { error: undefined };

  static getDerivedStateFromError = (error: unknown) => ({ error: error ?? true });

  stopWaiting?: () => void;

  override componentDidCatch(error: unknown) {
    reportError(error, {}, { area: 'view' });
    // Most likely its code failed to load.
    this.stopWaiting = goOnWithLine(error, this.drawAnew);
  }

  override componentDidUpdate(before: RetryBoundaryProps, { error }: { error: unknown }) {
    if (error && before.address !== this.props.address) this.drawAnew();
  }

  override componentWillUnmount() {
    this.stopWaiting?.();
  }

  drawAnew = () => this.setState({ error: undefined });

  retry = () => tryAgain(this.state.error, this.drawAnew);

  override render() {
    const { children, renderFailure = (retry, error) => <FailedPage error={error} onRetry={retry} /> } =
      this.props;
    const { error } = this.state;
    if (error) return renderFailure(this.retry, error);
    return <ViewPlaceContext value="bounded">{children}</ViewPlaceContext>;
  }
}

function FailedPage({ error, onRetry }: { error: unknown; onRetry: () => void }) {
  return (
    <PageMessage
      about="failed"
      header={__('Something went wrong')}
      description={__('This page couldn’t be shown. Your data is safe.')}
      {...explainAbsence(error)}
      action={{ text: retryText(error), onAction: onRetry }}
    />
  );
}
