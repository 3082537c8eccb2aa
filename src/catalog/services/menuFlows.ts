/*
 * Runs the actions of the service menu: asking about a change, making it, moving items and
 * returning to the list. Every action that calls the server goes through one guard, which refuses
 * a second run under the same key and turns an error into a toast and `false`. After a change or a
 * move the service list is fetched again, so the menu shows what the server holds.
 */
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { __ } from '#src/catalog/texts.ts';
import { reportAndToastError, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { navigateTo, returnTo } from '#src/core/routing/navigation.ts';
import { catalogApi, type MenuRecordKind } from './catalogApi.ts';
import { offerCatalogCategoryMutators, packageMutators, serviceMutators } from './catalogMutators.ts';
import type { MenuCategory, MenuItem } from './MenuItem.ts';
import { MENU_FILTER_KEYS } from './menuRows.ts';
import { refetchServiceList } from './serviceMenuItemsStore.ts';

export type MenuChange = 'archive' | 'unarchive' | 'delete';

export const isMenuChange = (mode: string | undefined): mode is MenuChange =>
  mode === 'archive' || mode === 'unarchive' || mode === 'delete';

/**
 * A function rather than a constant, so the texts are looked up on each call and not once at
 * import.
 */
const outcomes = (): Record<MenuRecordKind, Record<MenuChange, [done: string, failed: string]>> => ({
  service: {
    archive: [__('Service archived'), __('Failed to archive service')],
    unarchive: [__('Service unarchived'), __('Failed to unarchive service')],
    delete: [__('Service deleted'), __('The service couldn’t be deleted. Please try again.')],
  },
  package: {
    archive: [__('Bundle archived'), __('Failed to archive bundle')],
    unarchive: [__('Bundle unarchived'), __('Failed to unarchive bundle')],
    delete: [__('Bundle deleted'), __('Bundle couldn’t be deleted. Please try again later.')],
  },
  category: {
    archive: [__('Category archived'), __('The category couldn’t be archived. Please try again.')],
    unarchive: [__('Category unarchived'), __('The category couldn’t be unarchived. Please try again.')],
    delete: [__('Category deleted'), __('The category couldn’t be deleted. Please try again.')],
  },
});

const QUESTION_PATHS = {
  service: SERVICE_MENU_PATHS.serviceModal,
  package: SERVICE_MENU_PATHS.packageModal,
  category: SERVICE_MENU_PATHS.categoryModal,
};

const DELETE_MODEL = {
  service: serviceMutators.deleteServiceModel,
  package: packageMutators.deletePackageModel,
  category: offerCatalogCategoryMutators.deleteOfferCatalogCategoryModel,
};

/**
 * Keys of the actions in progress, shared by the whole module. Changes use the kind and id of the
 * record, while all reordering uses the single key 'move'.
 */
const running = new Set<string>();

/** Ignores a second press while the first is running. Returns whether it was successful. */
async function once(key: string, work: () => Promise<unknown>, failed: string) {
  // Checked and added with no await in between, so two quick presses can't both get through.
  if (running.has(key)) return false;
  running.add(key);
  try {
    await work();
    return true;
  } catch (error) {
    reportAndToastError(error, failed);
    return false;
  } finally {
    // Runs after success and failure alike; a key left behind would block that action until the
    // page is reloaded.
    running.delete(key);
  }
}

/** Finds out what a change affects, then opens the question. */
export function askToChange(change: MenuChange, kind: MenuRecordKind, id: string) {
  // This is shown when the check before the question fails, at which point nothing has been
  // deleted. Only the deletion of a bundle has its own text for that; the rest reuse the text of
  // the change itself.
  const failed =
    kind === 'package' && change === 'delete'
      ? __('Something went wrong deleting your bundle')
      : outcomes()[kind][change][1];
  async function ask() {
    // Unarchiving skips the check, so its question opens with `affectedResources` undefined.
    const affectedResources = change === 'unarchive' ? undefined : await catalogApi.verify(kind, id);
    // The check takes time, and the user may have left the list meanwhile. The question then stays
    // closed, but the call still counts as successful.
    if (location.pathname === SERVICE_MENU_PATHS.LIST)
      navigateTo(QUESTION_PATHS[kind](id, change), {
        keepQueryParams: true,
        userState: { affectedResources },
      });
  }
  // The same key as in `makeChange`, so a record can't be asked about and changed at the same
  // time.
  return once(`${kind}-${id}`, ask, failed);
}

export function makeChange(change: MenuChange, kind: MenuRecordKind, id: string) {
  const [done, failed] = outcomes()[kind][change];
  async function make() {
    await withOutcome(catalogApi[change](kind, id), { done });
    // Only after the server call has resolved, so a refused deletion leaves the local tables as
    // they were. Doing it before the refetch takes the record out of the pickers without waiting
    // for the new list.
    if (change === 'delete') DELETE_MODEL[kind](id);
    await refetchServiceList();
  }
  return once(`${kind}-${id}`, make, failed);
}

/** The sorting id that puts an item before another one; without one, at the end. */
const sortingIdBefore = ({ items }: Pick<MenuCategory, 'items'>, before?: MenuItem) =>
  before?.sortingId ?? (items.length ? items.at(-1)!.sortingId + 1 : 0);

/** Even if this fails, the menu shows the stored order afterwards. */
export function moveItem(item: MenuItem, category: MenuCategory, before?: MenuItem) {
  // With no item to go before, a category whose last item has sorting id 7 gives 8, and an empty
  // one gives 0. The refetch runs after a refusal too, and the move counts as running until it
  // ends.
  const move = () =>
    catalogApi
      .reorderOfferCatalogMenuItem(item.catalogItemId, category.id, sortingIdBefore(category, before))
      .finally(refetchServiceList);
  return once(
    'move',
    move,
    __('We couldn’t save the new menu order. The menu is back in the order you last saved.'),
  );
}

/**
 * Shares the key 'move' with `moveItem`, so a whole new order and a single move never overlap.
 */
export function saveMenuOrder(order: Parameters<typeof catalogApi.batchReorderOfferCatalogMenu>[0]) {
  return once(
    'move',
    () => catalogApi.batchReorderOfferCatalogMenu(order).finally(refetchServiceList),
    __('We couldn’t save the new menu order. The menu is back in the order you last saved.'),
  );
}

export const openOverMenu = (path: string, queryParams?: Record<string, string>) =>
  navigateTo(path, { keepQueryParams: true, queryParams });

/** Returns to the menu with its filters, without the parameters that an editor added to the address. */
export const returnToMenu = () =>
  returnTo(
    buildAppUrl(SERVICE_MENU_PATHS.LIST, {
      keepQueryParams: true,
      queryParams: Object.fromEntries(
        [...new URLSearchParams(location.search).keys()]
          .filter((key) => !MENU_FILTER_KEYS.includes(key))
          .map((key) => [key, '']),
      ),
    }),
  );
