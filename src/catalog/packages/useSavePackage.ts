/*
 * Saves the package form, either as an update of the opened template or as a new one, depending on
 * the mode in the address. The form values become the write's input, `send` picks the mutation,
 * and the answer ends in `onSaved` or in `fail`. Only creation uses an idempotency key, since
 * repeating it could add a second package, whereas an update names the template it changes.
 */
import { describePackageModalMode } from '#src/catalog/shared/packageModalModes.ts';
import {
  packages_createPackageTemplate,
  packages_packageTemplateNames,
  packages_updatePackageTemplate,
} from '#src/catalog/shared/packageTemplates.graphql.ts';
import { __ } from '#src/catalog/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { Packages_PackageTemplateInput } from '#src/core/graphql/types.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { isPackageGone, showPackageTemplateErrorToast } from './packageErrors.ts';
import { toPackageInput, type PackageFormValues } from './packageForm.ts';

export interface SavedPackage {
  mode: string;
  templateId: string;
  /** The template that a custom package was made from. */
  originalTemplateId?: string;
}

// A custom package appears in no list, so a duplicate after a lost answer does no harm.
async function isListed({ name }: Packages_PackageTemplateInput) {
  // The search narrows the list and the comparison below demands the exact name: 'Spa' may also
  // find 'Spa day', which must not count.
  const { data, error } = await queryAnew(packages_packageTemplateNames, { searchTerm: name });
  // A failed lookup must not pass for the answer 'not listed', so it is thrown.
  if (!data) throw error;
  return data.packageTemplates.edges.some(({ node }) => node.name === name);
}

/** Returns the form's `onSubmit`. `opened` contains the values from the address. */
export function useSavePackage(opened: SavedPackage, onSaved: (saved: SavedPackage) => void) {
  const { mode, isInCustomPackageMode: isCustom, ...does } = describePackageModalMode(opened.mode);
  const withKey = useIdempotencyKey((lost: Packages_PackageTemplateInput) => !isCustom && isListed(lost));

  // The address uses the word 'none' for a missing original, which must not be sent as an id.
  const named = opened.originalTemplateId === 'none' ? undefined : opened.originalTemplateId;
  // An original named in the address wins. Otherwise a custom package that starts from a fetched
  // template takes that template as its original, and other packages have none.
  const originalTemplateId =
    named ?? (isCustom && does.shouldFetchPackageTemplate ? opened.templateId : undefined);

  const send = (template: Packages_PackageTemplateInput) =>
    does.shouldUpdatePackageTemplate
      ? mainGraphqlClient
          .mutation(packages_updatePackageTemplate, { input: { templateId: opened.templateId, template } })
          .toPromise()
      : withKey(template, (idempotencyKey) =>
          mainGraphqlClient.mutation(packages_createPackageTemplate, {
            input: { idempotencyKey, isCustom, originalTemplateId, template },
          }),
        );

  // An `EarlierWriteArrivedError` ends quietly: no toast appears and `onSaved` isn't called. A
  // package that is gone gets its own message, and other failures are reported as well as shown.
  function fail(error: unknown) {
    if (error instanceof EarlierWriteArrivedError) return;
    if (isPackageGone(error))
      showPackageTemplateErrorToast(error, __('The package couldn’t be saved. Please try again.'));
    else reportAndToastError(error, __('The package couldn’t be saved. Please try again.'));
  }

  // A failure can come as an answer without data or as a rejected promise, and both lead to
  // `fail`. As the second argument of `then`, `fail` doesn't catch what `onSaved` itself throws.
  return (values: PackageFormValues) =>
    send(toPackageInput(values)).then(({ data, error }) => {
      if (!data) return fail(error);
      // A custom package is saved without a success toast, but `onSaved` still runs.
      if (!isCustom)
        toastService.addSuccessToast(
          does.shouldUpdatePackageTemplate ? __('Package updated') : __('Package created'),
        );
      // After a creation this is the id of the new template, not the one from the address.
      return onSaved({ mode, templateId: data.saved.templateId, originalTemplateId });
    }, fail);
}
