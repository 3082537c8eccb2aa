/*
 * Renders the modals of each feature that has one of its modalWords as a whole segment of the
 * current path. A feature without modalWords renders nothing here; AppModalsPlace mounts its
 * Modals itself. If rendering fails, the boundary offers a retry, or closing by way of the matched
 * word's modal path.
 */
import { type FeatureModule, moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { FailedModal } from '#src/shared-ui/modal-routes/FailedModal.tsx';
import { RetryBoundary } from '#src/shared-ui/page/RetryBoundary.tsx';

/** The modals that open over any page. */
export default function AppModals() {
  return moduleRegistry.getFeatures().map((feature, index) => <ModalsOfFeature key={index} {...feature} />);
}

function ModalsOfFeature({ Modals, modalWords }: FeatureModule) {
  const word = useLocationValue(({ pathname }) => {
    const words = pathname.split('/');
    // With several matches, the order of modalWords decides, not the order in the path.
    return modalWords?.find((candidate) => words.includes(candidate));
  });
  if (!Modals || !word) return null;

  const close = () => returnTo(modalRoutePath(word));
  return (
    <RetryBoundary
      renderFailure={(retry, error) => <FailedModal error={error} onRetry={retry} onClose={close} />}
    >
      <Modals />
    </RetryBoundary>
  );
}
