/*
 * Styles a phone's bottom bar so that its content stays above the device's safe area.
 */
import { css } from '#src/design-system/foundations/css.ts';

/**
 * An inset of 34px makes the height 98px and the bottom padding 34px.
 */
export const phoneBar = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-around',
  height: '[calc(64px + env(safe-area-inset-bottom, 0px))]',
  paddingInline: '100',
  paddingBlockEnd: '[env(safe-area-inset-bottom, 0px)]',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  background: 'background.page',
});
