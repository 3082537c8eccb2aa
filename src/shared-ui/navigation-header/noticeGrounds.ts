/** The colours of a notice, by its importance. */
export const NOTICE_GROUNDS = {
  warning: {
    background: 'background.warningFaded',
    _hover: { background: 'background.warningFadedHover' },
    _active: { background: 'background.warningFadedActive' },
  },
  accent: {
    background: 'background.accentFaded',
    color: 'foreground.accent',
    _hover: { background: 'background.accentFadedHover' },
    _active: { background: 'background.accentFadedActive' },
  },
} as const;
