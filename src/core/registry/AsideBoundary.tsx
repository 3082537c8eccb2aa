import { Component, createContext, type ReactNode } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { __ } from '#src/core/texts.ts';

export const IsAsideContext = createContext(false);

interface AsideBoundaryProps {
  children: ReactNode;
  /** For a view that somebody pressed for: they are told, and this closes it. Without it the view just stays away. */
  onFailure?: () => void;
  /** What couldn't be opened. */
  failureText?: string;
}

/**
 * Round a popover, menu or dialog that loads on demand: when it fails, the page stays as it is. It is mounted together
 * with its view, so the next opening tries again.
 */
export class AsideBoundary extends Component<AsideBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    const { onFailure, failureText } = this.props;
    if (!isOffline()) reportError(error, {}, { area: 'view' });
    if (!onFailure) return;
    toastService.addErrorToast(
      isOffline()
        ? __("This can't be opened while you're offline.")
        : (failureText ?? __("This couldn't be opened. Reload the page and try again.")),
    );
    onFailure();
  }

  override render() {
    return !this.state.hasFailed && <IsAsideContext value>{this.props.children}</IsAsideContext>;
  }
}
