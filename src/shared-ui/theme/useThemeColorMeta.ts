/*
 * Sets the theme-color meta tag and a body class while a condition holds, and puts both back in
 * the effect's cleanup.
 */
import { useEffect } from 'react';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';

/**
 * A meta tag can't evaluate var(), so a token is looked up on the root element; other colours pass
 * through unchanged.
 */
function resolveColor(color: string): string {
  const name = /^var\(\s*(--[^,)\s]+)/.exec(color)?.[1];
  return name ? getComputedStyle(document.documentElement).getPropertyValue(name).trim() : color;
}

interface ThemeColorOptions {
  /** A colour, or a token: "var(--color-background-page)". */
  color: string;
  condition?: boolean;
}

/** Gives the phone's status bar the screen's colour while the screen is open. */
export function useThemeColorMeta({ color, condition = true }: ThemeColorOptions) {
  const { theme } = useTheme({ observe: true });

  // The theme is a dependency because the same token can resolve to another colour after a change.
  // The cleanup runs first, so the old colour is back before it is read again.
  useEffect(() => {
    if (!condition) return undefined;
    const meta = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]');
    const before = meta?.content;
    document.body.classList.add('bgColorGrey');
    if (meta) meta.content = resolveColor(color);
    return () => {
      document.body.classList.remove('bgColorGrey');
      if (meta && before) meta.content = before;
    };
  }, [color, condition, theme]);
}
