import { Component, type ReactNode } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { PageMessage } from './PageMessage.tsx';

interface RetryBoundaryProps {
  children: ReactNode;
  /** In place of the message that fills a page. */
  renderFailure?: (retry: () => void) => ReactNode;
}

/** Keeps a part that breaks from taking the rest of the screen with it. "Retry" draws the part anew. */
export class RetryBoundary extends Component<RetryBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    reportError(error, {}, { area: 'view' });
    // Most likely its code couldn't arrive.
    if (isOffline()) window.addEventListener('online', this.retry, { once: true });
  }

  retry = () => this.setState({ hasFailed: false });

  override render() {
    const { children, renderFailure = (retry) => <FailedPage onRetry={retry} /> } = this.props;
    return this.state.hasFailed ? renderFailure(this.retry) : children;
  }
}

function FailedPage({ onRetry }: { onRetry: () => void }) {
  return (
    <PageMessage
      about="failed"
      header={__('Something went wrong')}
      description={__("This page couldn't be shown. Your data is safe.")}
      action={{ text: __('Retry'), onAction: onRetry }}
    />
  );
}
