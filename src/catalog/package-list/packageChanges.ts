/*
 * Carries out the changes to packages and categories and tells the user how they went. Writes go
 * through `sendPackageWrite` and then through `changePackage` or `changeCategory`, which turn the
 * outcome into a toast and a boolean. `packageActions` builds the menu of a package from its
 * state, with a confirmation before archiving and deleting. Callers refresh their lists in the
 * callbacks they pass, or act on the boolean they get back.
 */
import {
  packages_deleteCategory,
  packages_moveCategory,
  packages_renameCategory,
} from '#src/catalog/packages/packageCategories.graphql.ts';
import { type PackageCategory, sendPackageWrite } from '#src/catalog/packages/packageCategories.ts';
import {
  showPackageCategoryErrorToast,
  showPackageTemplateErrorToast,
} from '#src/catalog/packages/packageErrors.ts';
import { PACKAGE_MODAL_MODES } from '#src/catalog/shared/packageModalModes.ts';
import { PackageTemplateModal } from '#src/catalog/shared/PackageTemplateModal.ts';
import { __ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import {
  archivePackageTemplates,
  deletePackageTemplates,
  movePackageTemplate,
  unarchivePackageTemplates,
} from './packageChanges.graphql.ts';
import type { PackageMove } from './packageOrder.ts';

/** Shows the result of a write, and returns whether it was successful. */
const telling =
  (showError: (error: unknown, fallback: string) => void) =>
  (write: Promise<unknown>, { done, failed }: { done?: string; failed: string }) =>
    write.then(
      () => {
        // Without a `done` text a success stays silent, as with `saveMove`, where the new position
        // can be seen already.
        if (done) toastService.addSuccessToast(done);
        return true;
      },
      (error: unknown) => {
        // The error ends here: the promise resolves to false instead of rejecting. That is why a
        // `then` chained to it also runs after a failure.
        showError(error, failed);
        return false;
      },
    );

/**
 * These two differ in how an error is put into words: one knows the errors of packages, the other
 * those of categories.
 */
const changePackage = telling(showPackageTemplateErrorToast);
const changeCategory = telling(showPackageCategoryErrorToast);

/**
 * Without an id, 'new' takes its place in the path.
 */
export const openPackageEditor = (mode: string, templateId = 'new') =>
  PackageTemplateModal.navigateTo([mode, templateId, 'none']);

interface Afterwards {
  /** Also after a failure: another window may have changed the package. */
  onChanged: () => unknown;
  /**
   * Called instead of `onChanged`, not in addition to it, and just after a successful deletion. If
   * it is left out, `onChanged` takes its part.
   */
  onDeleted?: () => unknown;
}

/** The actions on a package. */
export function packageActions(
  { templateId, name, state }: { templateId: string; name: string; state: string },
  { onChanged, onDeleted = onChanged }: Afterwards,
): MenuAction[] {
  // The mutations take a list of ids, here with a single one. The same variables serve archiving,
  // unarchiving and deleting.
  const variables = { input: { templateIds: [templateId] } };
  const archive = () =>
    changePackage(sendPackageWrite(archivePackageTemplates, variables), {
      done: __('Package archived'),
      failed: __('The package couldn’t be archived. Please try again.'),
    }).then(onChanged);
  const unarchive = () =>
    changePackage(sendPackageWrite(unarchivePackageTemplates, variables), {
      done: __('Package unarchived'),
      failed: __('The package couldn’t be unarchived. Please try again.'),
    }).then(onChanged);
  // The boolean decides who is told: true leads to `onDeleted`, for instance to leave a page whose
  // package is gone, and false to `onChanged`, because the package may still be there.
  const remove = () =>
    changePackage(sendPackageWrite(deletePackageTemplates, variables), {
      done: __('Package deleted'),
      failed: __('The package couldn’t be deleted. Please try again.'),
    }).then((isDeleted) => (isDeleted ? onDeleted() : onChanged()));

  // Shared by both menus below, since a package can be deleted whether it is archived or not.
  const deletion = {
    label: __('Delete'),
    isDestructive: true,
    onAction: () =>
      confirm({
        title: __('Delete %{name}?', { name }),
        content: __(
          'You won’t be able to sell it anymore. Clients who have already bought it can still use it.',
        ),
        ctaLabel: __('Delete'),
        variant: 'destructive',
        onConfirm: remove,
      }),
  };
  // An archived package can't be edited or duplicated from here. Any other state gets the full
  // menu.
  if (state === 'ARCHIVED') return [{ label: __('Unarchive'), onAction: unarchive }, deletion];
  return [
    { label: __('Edit'), onAction: () => openPackageEditor(PACKAGE_MODAL_MODES.EDIT, templateId) },
    { label: __('Duplicate'), onAction: () => openPackageEditor(PACKAGE_MODAL_MODES.DUPLICATE, templateId) },
    {
      label: __('Archive'),
      onAction: () =>
        confirm({
          title: __('Archive %{name}?', { name }),
          content: __(
            'It can’t be sold until you unarchive it. Clients who have already bought it can still use it.',
          ),
          ctaLabel: __('Archive'),
          onConfirm: archive,
        }),
    },
    deletion,
  ];
}

/**
 * Resolves to whether the name was saved. A caller needs no `catch` for a refused write, as the
 * error has been shown by then.
 */
export const renameCategory = (categoryId: string, name: string) =>
  changeCategory(sendPackageWrite(packages_renameCategory, { categoryId, name }), {
    done: __('Category updated'),
    failed: __('The category couldn’t be saved. Please try again.'),
  });

export const askToDeleteCategory = ({ id: categoryId, name }: PackageCategory, onChanged: () => unknown) =>
  confirm({
    title: __('Delete %{name}?', { name }),
    content: __('Its packages will move to the default category.'),
    ctaLabel: __('Delete'),
    variant: 'destructive',
    // `onChanged` follows a failure as well, so the list is brought up to date in both cases.
    onConfirm: () =>
      changeCategory(sendPackageWrite(packages_deleteCategory, { categoryId }), {
        done: __('Category deleted'),
        failed: __('The category couldn’t be deleted. Please try again.'),
      }).then(onChanged),
  });

/**
 * The presence of `templateId` chooses the mutation. { templateId: 'a', categoryId: '1', beforeId:
 * 'c' } moves package a and is sent inside `input`; { categoryId: '1', beforeId: '3' } moves
 * category 1 and is sent as it is.
 */
export function saveMove({ templateId, ...place }: PackageMove) {
  const texts = { failed: __('We couldn’t save the new position. Please try again.') };
  return templateId
    ? changePackage(sendPackageWrite(movePackageTemplate, { input: { templateId, ...place } }), texts)
    : changeCategory(sendPackageWrite(packages_moveCategory, place), texts);
}
