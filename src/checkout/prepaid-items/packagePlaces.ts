/*
 * Builds the checkout places of package details; PackagesTab matches pathnames against the same
 * pattern, so both sides change together.
 */
import { PACKAGE_MODAL_MODES } from '#src/catalog/shared/packageModalModes.ts';
import { CHECKOUT_PATHS, checkoutTabPath } from '#src/checkout/paths.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

export const PACKAGES_TAB = checkoutTabPath('packages');
export const PACKAGE_DETAILS_PATTERN = `${CHECKOUT_PATHS.PACKAGE_DETAILS}/:action/:templateId/:originalTemplateId`;

/**
 * Without an original the template is its own: add-package with 7 ends in /add-package/7/7.
 */
export const packageDetailsPlace = (action: string, templateId: string, originalTemplateId = templateId) =>
  PACKAGES_TAB + fillPattern(PACKAGE_DETAILS_PATTERN, { action, templateId, originalTemplateId });

/** Returns nothing for a package that was saved to the catalog. */
export function placeOfSavedPackage(saved: {
  mode: string;
  templateId: string;
  originalTemplateId?: string;
}) {
  const { ADD, EDIT, MODIFY_CUSTOM } = PACKAGE_MODAL_MODES;
  if (saved.mode === ADD || saved.mode === EDIT) return undefined;
  // Every remaining mode except MODIFY_CUSTOM, such as "duplicate", counts as adding a custom
  // package.
  const action = saved.mode === MODIFY_CUSTOM ? 'edit-custom-package' : 'add-custom-package';
  return packageDetailsPlace(action, saved.templateId, saved.originalTemplateId);
}
