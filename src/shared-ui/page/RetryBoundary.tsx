import { Component, type ReactNode } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { loadAnew, needsNewPage } from '#src/core/registry/loadAnew.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { holdsChanges } from '#src/core/routing/history.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { PageMessage } from './PageMessage.tsx';

interface RetryBoundaryProps {
  children: ReactNode;
  /** In place of the message that fills a page. */
  renderFailure?: (retry: () => void) => ReactNode;
}

const askToLoadAnew = () =>
  confirm({
    title: __('Reload Quorvel?'),
    content: __("This part only comes with a fresh page. Changes you haven't saved will be lost."),
    ctaLabel: __('Reload'),
    cancelLabel: __('Keep editing'),
    onConfirm: loadAnew,
  });

/**
 * Keeps a part that breaks from taking the rest of the screen with it. "Retry" draws the part anew; where its code
 * never arrived it loads the whole page, and asks first if changes would be lost.
 */
export class RetryBoundary extends Component<RetryBoundaryProps, { error: unknown }> {
  override state = { error: undefined };

  static getDerivedStateFromError = (error: unknown) => ({ error: error ?? true });

  override componentDidCatch(error: unknown) {
    reportError(error, {}, { area: 'view' });
    // Most likely its code couldn't arrive.
    if (isOffline()) window.addEventListener('online', this.drawAnew, { once: true });
  }

  drawAnew = () => this.setState({ error: undefined });

  retry = () => {
    if (!needsNewPage(this.state.error)) this.drawAnew();
    else if (holdsChanges()) void askToLoadAnew();
    else loadAnew();
  };

  override render() {
    const { children, renderFailure = (retry) => <FailedPage onRetry={retry} /> } = this.props;
    return this.state.error ? renderFailure(this.retry) : children;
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
