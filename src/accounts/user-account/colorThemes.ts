/*
 * Offers the colour themes and connects components to the current one. The document's `data-theme`
 * is the only state: `useColorTheme` reads it again at each `THEME_CHANGED_EVENT`. `chooseTheme`
 * just sends that event with the wanted value and doesn't touch the attribute itself.
 */
import { useSyncExternalStore } from 'react';
import { p__ } from '#src/accounts/texts.ts';
import { THEME_CHANGED_EVENT } from '#src/core/browser/colorTheme.ts';
import { CircleHalfIcon } from '#src/design-icons/CircleHalfIcon.tsx';
import { MoonIcon } from '#src/design-icons/MoonIcon.tsx';
import { SunIcon } from '#src/design-icons/SunIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

export type ColorTheme = 'light' | 'dark' | 'system';

interface ColorThemeOption {
  id: ColorTheme;
  label: string;
  icon: DesignIconComponent;
  /** The value of the page's `data-theme`. */
  value: 'light' | 'dark' | 'auto';
}

export const COLOR_THEME_OPTIONS: readonly ColorThemeOption[] = [
  {
    id: 'light',
    // A getter, so that the text is translated when it is read, not once when the module loads.
    get label() {
      return p__('Lighter app theme', 'Light');
    },
    icon: SunIcon,
    value: 'light',
  },
  {
    id: 'dark',
    get label() {
      return p__('Darker app theme', 'Dark');
    },
    icon: MoonIcon,
    value: 'dark',
  },
  {
    id: 'system',
    get label() {
      return p__('Automatic app theme', 'System');
    },
    icon: CircleHalfIcon,
    value: 'auto',
  },
];

/**
 * Kept outside the hook, because `useSyncExternalStore` subscribes anew whenever it gets a
 * different function.
 */
function subscribe(onChange: () => void) {
  window.addEventListener(THEME_CHANGED_EVENT, onChange);
  return () => window.removeEventListener(THEME_CHANGED_EVENT, onChange);
}

const chooseTheme = (detail: string) =>
  window.dispatchEvent(new CustomEvent(THEME_CHANGED_EVENT, { detail }));

/** The page's `data-theme`, and a function to change it. */
export const useColorTheme = () =>
  [
    useSyncExternalStore(subscribe, () => document.documentElement.dataset.theme ?? 'light'),
    chooseTheme,
  ] as const;
