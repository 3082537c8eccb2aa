/*
 * Shows one add-on's page, and the closing page after it was set up or switched off. The status
 * and the tab in the address together decide what appears: the introduction, a tab's view, a
 * spinner or a failure. Where the two disagree, an effect corrects the address and a spinner fills
 * the gap. Views inside the page can hold the introduction in place through a context, even after
 * the status has changed.
 */
import { useEffect, useState } from 'react';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { AddOnHoldContext } from '#src/settings/shared/AddOnHold.tsx';
import type { AddOn } from '#src/settings/shared/addOns.ts';
import { AddOnActiveBadge } from '#src/settings/shared/addOnParts.tsx';
import { __ } from '#src/settings/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { useAddOnStatus } from './useAddOnStatus.ts';

/** The add-on's tab in the address while it is off. */
export const INACTIVE = 'inactive';

const backToAddOns = () => navigateBack(ADD_ONS_PATHS.ROOT, { strict: true });

/** An add-on's page: its tabs, or its introduction while it is off. */
export function AddOnPage({ addOn }: { addOn: AddOn }) {
  const { name, description, path, tabs, inactiveView: InactiveView } = addOn;
  const { tab } = useRouteParams();
  const { status, error, isLoading, retry } = useAddOnStatus(addOn);
  // Set by the views below through `AddOnHoldContext`.
  const [isHeld, setHeld] = useState(false);
  // A held introduction stays while its tab is in the address, though the status is no longer
  // 'disabled'. An add-on without an introduction never counts as off.
  const isOff = InactiveView !== undefined && (status === 'disabled' || (isHeld && tab === INACTIVE));
  // With an introduction to choose from, the tabs wait until the status is known; without one,
  // they show at once.
  const isOpen = !isOff && (status !== undefined || !InactiveView);
  // Nothing is judged before there is a status. If it is 'disabled' and the address has no tab,
  // `isOff` is true but the tab isn't `INACTIVE`, so the page moves there. Once it is on and not
  // held, the reverse leads back to `path`.
  const isWrongPlace = status !== undefined && isOff !== (tab === INACTIVE);
  useEffect(() => {
    if (isWrongPlace) redirectTo(isOff ? `${path}/${INACTIVE}` : path);
  }, [isWrongPlace, isOff, path]);

  // No tab in the address, or an unknown one, means the first, so `tabs` must not be empty.
  const open = tabs.find(({ key }) => key === tab) ?? tabs[0];
  function content() {
    // The effect runs only after rendering, so the wrong view would flash up without this.
    if (isWrongPlace || (InactiveView && isLoading)) return <PageSpinner />;
    // Fails only if there is no status at all. When a later read goes wrong, the page stays and
    // just loses its badge.
    if (InactiveView && !status && error) return <LoadFailure error={error} onRetry={retry} />;
    return isOff ? <InactiveView /> : <open.view key={open.key} retryStatus={retry} />;
  }

  return (
    <PageFrame maxWidth={1104}>
      <PageHead
        trail={<WayBack onAction={backToAddOns}>{__('Add-ons')}</WayBack>}
        title={name()}
        status={status && !error && <AddOnActiveBadge status={status} />}
        description={description()}
      />
      {isOpen && tabs.length > 1 && (
        <TabRail
          variant="pill"
          aria-label={name()}
          renderPanel="none"
          selectedKey={open.key}
          onSelectionChange={(key) => navigateTo(key === tabs[0].key ? path : `${path}/${key}`)}
        >
          {tabs.map((one) => (
            <TabRail.Tab key={one.key} title={one.name()} />
          ))}
        </TabRail>
      )}
      <AddOnHoldContext value={setHeld}>{content()}</AddOnHoldContext>
    </PageFrame>
  );
}

/** Says that the set-up, or switching it off, has worked. */
export function AddOnEnd({ addOn, isDisabled = false }: { addOn: AddOn; isDisabled?: boolean }) {
  const name = addOn.name();
  // An add-on's own closing text is used for its set-up only, never for switching it off.
  const message = isDisabled
    ? { header: __('%{name} is disabled', { name }) }
    : (addOn.done?.() ?? { header: __('%{name} is set up', { name }) });
  return (
    <PageFrame>
      <EmptyState
        about="done"
        isWhole
        headerAs="h1"
        {...message}
        action={{
          text: __('Done'),
          onAction: () => redirectTo(isDisabled ? ADD_ONS_PATHS.ROOT : addOn.path),
        }}
      />
    </PageFrame>
  );
}
