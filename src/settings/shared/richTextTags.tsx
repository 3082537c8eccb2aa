/*
 * Turns the `strong` and `a` tags of translated texts into bold text and links.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import type { Renderers } from '#src/localisation/texts/markup.ts';

/**
 * Long unbroken words may wrap, and line breaks inside the text are kept.
 */
const bold = css({ fontWeight: 600, overflowWrap: 'anywhere', whiteSpace: 'pre-line' });

/** Draws the tags in the settings' texts: `html__(text, params, SETTINGS_RICH_TEXT_TAGS)`. */
export const SETTINGS_RICH_TEXT_TAGS: Renderers = {
  strong: (text) => <strong className={bold}>{text}</strong>,
  // `external` is compared as text, so only the exact word 'true' counts.
  a: (text, { href, qatype, external }) => (
    <Link text={text} linkTo={href} qaType={qatype} isExternal={external === 'true'} />
  ),
};
