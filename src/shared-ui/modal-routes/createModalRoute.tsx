import type { ComponentType, SyntheticEvent } from 'react';
import { getModalRouteUrl, isModalOpen, modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { useModalMatch } from '#src/core/routing/modalPlaces.ts';
import { type NavigationOptions, navigateTo, redirectTo, returnTo } from '#src/core/routing/navigation.ts';
import { fillPattern, type RouteParams } from '#src/core/routing/patterns.ts';
import { RouteParamsContext } from '#src/core/routing/useRouterLocation.ts';
import { RetryBoundary } from '#src/shared-ui/page/RetryBoundary.tsx';
import { FailedModal } from './FailedModal.tsx';

interface ClosingOptions {
  /** Replaces the history entry, so that Forward can't return to the modal. */
  redirect?: boolean;
}

export interface RoutedModalProps {
  /** Can be used directly as a button's action. */
  closeModal: (options?: ClosingOptions | SyntheticEvent) => void;
  match: { params: RouteParams };
}

type Values = readonly (string | number)[];

/**
 * Gives a modal an address, so that people can link to it, reload it and go back from it: `const EditSegmentModal =
 * createModalRoute(EditSegment, 'edit', 'segmentId')`. Render `<EditSegmentModal.Route />` where the modal may open;
 * `EditSegmentModal.navigateTo([id])` opens it.
 */
export function createModalRoute<Props extends object = object>(
  View: ComponentType<Props & RoutedModalProps>,
  key: string,
  ...parameters: readonly (string | readonly string[])[]
) {
  const names = parameters.flat();
  const urlPartial = [...key.split('/').filter(Boolean), ...names.map((name) => `:${name}`)].join('/');
  const modal = { pattern: `/${urlPartial}` };
  const byName = (values: Values) => Object.fromEntries(names.map((name, index) => [name, values[index]]));
  const getUrl = (values: Values = []) => getModalRouteUrl(modal)(byName(values));

  function close(options: ClosingOptions | SyntheticEvent = {}) {
    const leave = 'redirect' in options && options.redirect ? redirectTo : returnTo;
    if (isModalOpen(modal)) leave(modalRoutePath(modal));
  }

  function Route({ exact = false, ...props }: Omit<Props, keyof RoutedModalProps> & { exact?: boolean }) {
    const match = useModalMatch(modal);
    if (!match || (exact && !match.isLast)) return null;
    return (
      <RouteParamsContext value={match.params}>
        <RetryBoundary
          renderFailure={(retry, error) => <FailedModal error={error} onRetry={retry} onClose={close} />}
        >
          <View {...(props as unknown as Props)} match={match} closeModal={close} />
        </RetryBoundary>
      </RouteParamsContext>
    );
  }

  return {
    Route,
    urlPartial,
    getUrl,
    navigateTo: (values?: Values, options?: NavigationOptions) => navigateTo(getUrl(values), options),
    redirectTo: (values?: Values, options?: NavigationOptions) => redirectTo(getUrl(values), options),
    /** Opens it over another page. */
    navigateToWithBasePathV2: (basePath: string, values: Values = [], options?: NavigationOptions) =>
      navigateTo(`${basePath}${fillPattern(modal.pattern, byName(values))}`, options),
    navigateBack: close,
  };
}
