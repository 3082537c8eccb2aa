/**
 * Writes '0' inline on the root element, which outranks ordinary stylesheet values there.
 */
const INSETS = [
  '--constant-safe-area-inset-top',
  '--constant-safe-area-inset-bottom',
  '--env-safe-area-inset-top',
  '--env-safe-area-inset-bottom',
];

export function resetSafeAreaInsets() {
  for (const inset of INSETS) document.documentElement.style.setProperty(inset, '0');
}
