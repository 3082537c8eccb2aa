/*
 * Keeps the state of the client picker in the path instead of in React state. Opening adds a
 * segment to the current path, closing takes it out, and both keep the query string.
 */
import { CHECKOUT_PATHS, isSelectClientPath } from '#src/checkout/paths.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo, returnTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

function openCustomerPicker() {
  // Read at the time of the call, so the function never works with a path from an earlier render.
  const { pathname, search } = currentHistory().location;
  // The check keeps a second call from adding the segment twice.
  if (!isSelectClientPath(pathname)) navigateTo(pathname + CHECKOUT_PATHS.SELECT_CLIENT + search);
}

function closeCustomerPicker() {
  const { pathname, search } = currentHistory().location;
  // A selection and a click outside can both ask to close; the second call finds the path already
  // changed and does nothing.
  if (isSelectClientPath(pathname)) returnTo(pathname.replace(CHECKOUT_PATHS.SELECT_CLIENT, '') + search);
}

/** The picker is open while the address says so: a reload keeps it, and Back closes it. */
export function useCheckoutClientPicker() {
  const isCustomerPickerOpen = useLocationValue(({ pathname }) => isSelectClientPath(pathname));
  const toggleCustomerPicker = isCustomerPickerOpen ? closeCustomerPicker : openCustomerPicker;
  return { isCustomerPickerOpen, openCustomerPicker, closeCustomerPicker, toggleCustomerPicker };
}
