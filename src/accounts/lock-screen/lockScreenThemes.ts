/*
 * Gives each lock screen theme its translated name, its pictures and the plain colour behind them.
 */
import { __ } from '#src/accounts/texts.ts';
import type { LockScreenTheme } from '#src/accounts/wire.ts';
import darkThumbnail from './dark-thumbnail.svg';
import dark from './dark.svg';
import lightThumbnail from './light-thumbnail.svg';
import light from './light.svg';

interface ThemeLook {
  value: LockScreenTheme;
  /**
   * A function, so that the text is looked up when it's shown and not when the module loads.
   */
  name: () => string;
  thumbnailSrc: string;
  backgroundSrc: string;
}

export const LOCK_SCREEN_THEMES: Record<LockScreenTheme, ThemeLook> = {
  LIGHT: { value: 'LIGHT', name: () => __('Light'), thumbnailSrc: lightThumbnail, backgroundSrc: light },
  DARK: { value: 'DARK', name: () => __('Dark'), thumbnailSrc: darkThumbnail, backgroundSrc: dark },
};

/**
 * Each entry is used whole as an inline style on the layer.
 */
export const LOCK_SCREEN_THEME_COLORS = {
  LIGHT: { background: '#ffffff' },
  DARK: { background: '#0D1619' },
} as const;
