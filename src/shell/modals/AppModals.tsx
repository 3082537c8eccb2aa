import { useMemo } from 'react';
import { type FeatureModule, moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ModalHolderContext, usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { FailedModal } from '#src/shared-ui/modal-routes/FailedModal.tsx';
import { RetryBoundary } from '#src/shared-ui/page/RetryBoundary.tsx';
import { findDrawer } from '#src/shell/drawers/findDrawers.ts';

/** The modals that open over any page. */
export function AppModals() {
  const drawer = usePathWithoutModals((path) => findDrawer(path)?.base ?? '');
  const holder = useMemo(() => ({ isDrawer: drawer !== '', base: drawer }), [drawer]);
  return (
    <ModalHolderContext value={holder}>
      {moduleRegistry.getFeatures().map((feature, index) => (
        <ModalsOfFeature key={index} {...feature} />
      ))}
    </ModalHolderContext>
  );
}

function ModalsOfFeature({ Modals, modalWords }: FeatureModule) {
  const word = useLocationValue(({ pathname }) => {
    const words = pathname.split('/');
    return modalWords?.find((candidate) => words.includes(candidate));
  });
  if (!Modals || (modalWords && !word)) return null;

  const close = () => word && returnTo(modalRoutePath(word));
  return (
    <RetryBoundary renderFailure={(retry) => word && <FailedModal onRetry={retry} onClose={close} />}>
      <Modals />
    </RetryBoundary>
  );
}
