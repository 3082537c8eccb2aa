import { Component, type ReactNode } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { __ } from '#src/core/texts.ts';
import { goOnWithLine, isOfOldVersion } from './loadAnew.ts';
import { ViewPlaceContext } from './viewPlaces.ts';

function reasonOf(error: unknown) {
  if (isOffline()) return __('You can’t open this while you’re offline.');
  if (isOfOldVersion(error))
    return __('There’s a new version of Quorvel. Save your changes, then reload the page to continue.');
  return undefined;
}

interface AsideBoundaryProps {
  children: ReactNode;
  /**
   * For a view that somebody opened: they are told that it failed, and this closes it. Without it, the view stays away
   * silently, and appears once the connection is back.
   */
  onFailure?: () => void;
  /** What couldn't be opened. Without `onFailure`, it is only shown for a failure that the connection doesn't explain. */
  failureText?: string;
}

/**
 * Wraps a popover, menu or dialog that loads on demand: when it fails, the page stays as it is. It is mounted together
 * with its view, so the next opening tries again.
 */
export class AsideBoundary extends Component<AsideBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  stopWaiting?: () => void;

  override componentDidCatch(error: unknown) {
    const { onFailure, failureText } = this.props;
    if (!isOffline()) reportError(error, {}, { area: 'view' });
    if (!onFailure) this.stopWaiting = goOnWithLine(error, this.drawAnew);
    if (!onFailure && (!failureText || isOffline())) return;
    toastService.addErrorToast(
      reasonOf(error) ?? failureText ?? __('We couldn’t open this. Reload the page and try again.'),
    );
    onFailure?.();
  }

  override componentWillUnmount() {
    this.stopWaiting?.();
  }

  drawAnew = () => this.setState({ hasFailed: false });

  override render() {
    return !this.state.hasFailed && <ViewPlaceContext value="aside">{this.props.children}</ViewPlaceContext>;
  }
}
