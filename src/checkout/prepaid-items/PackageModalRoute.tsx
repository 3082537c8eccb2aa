/*
 * Hosts the package template modal within the checkout and decides where a save leads.
 * openPackageModal writes the mode and both ids into the route, which PackageModalRoute then
 * renders once the internal modals are ready. The saved package goes through placeOfSavedPackage.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useIsReadyToRenderInternalModals } from '#src/catalog/shared/packageModalModes.ts';
import { PackageTemplateModal } from '#src/catalog/shared/PackageTemplateModal.ts';
import { moveInCheckout } from '#src/checkout/new-sale/checkoutPlace.ts';
import { placeOfSavedPackage } from './packagePlaces.ts';

export function useCanCustomizePackages() {
  const { canManagePackages, canEditCheckoutPrices } = usePermissions();
  return canManagePackages || canEditCheckoutPrices;
}

/** Uses the checkout's history entry, which is then taken over by the details of the saved package. */
export const openPackageModal = (mode: string, templateId: string, originalTemplateId: string) =>
  PackageTemplateModal.redirectTo([mode, templateId, originalTemplateId]);

export function PackageModalRoute() {
  const { isReadyToRenderInternalModals } = useIsReadyToRenderInternalModals();
  return (
    isReadyToRenderInternalModals && (
      <PackageTemplateModal.Route
        skipClosingModalOnSuccess
        onSuccess={(saved) => {
          const place = placeOfSavedPackage(saved);
          // Modes ADD and EDIT yield no place, so nothing moves for them; otherwise this move
          // leaves the modal, and section is emptied along with it.
          if (place) moveInCheckout(place, { queryParams: { section: '' } });
        }}
      />
    )
  );
}
