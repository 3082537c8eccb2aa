/*
 * Draws a link to the search page in the shape of a field, with the keyboard shortcut at its end.
 * The shortcut is only announced and displayed here; nothing in this component listens for the
 * keys.
 */
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { __ } from '#src/shell/texts.ts';

const place = css(tintedGround, {
  flex: '0 1 320px',
  display: 'flex',
  // Parts that don't fit wrap out of view: first the shortcut, then the text.
  flexWrap: 'wrap',
  alignContent: 'flex-start',
  overflow: 'hidden',
  minWidth: '600',
  alignItems: 'center',
  gap: '[10px 8px]',
  height: '500',
  padding: '[10px 12px]',
  borderRadius: 'm',
  background: 'background.shade-100',
  color: 'foreground.neutralFaded',
  _hover: { background: 'background.neutralFadedHover' },
});
/**
 * The text comes from `data-keys` through CSS, and the span is hidden from assistive technology,
 * which gets the shortcut from `aria-keyshortcuts` instead.
 */
const keys = css({
  marginInlineStart: 'auto',
  textStyle: 'body.xs.regular',
  '&::after': { content: 'attr(data-keys)' },
});

/**
 * Read once on import, as the operating system can't change while the page is open.
 */
const isMac = deviceDetails.osDetails.isMacOs();

/** Looks like the search field that it opens. */
export const SearchPlace = () => (
  <BaseAnchor
    linkTo={GENERAL_PATHS.SEARCH}
    className={place}
    aria-keyshortcuts={isMac ? 'Meta+K' : 'Control+K'}
  >
    <SearchIcon />
    {__('Search')}
    <span className={keys} aria-hidden data-keys={isMac ? '⌘K' : __('Ctrl K')} />
  </BaseAnchor>
);
