import { Link } from '#src/design-system/links/Link.tsx';
import type { Renderers } from '#src/localisation/texts/markup.ts';

/** The tag `a` of a text. Without a help centre it stays plain words. */
export const learnMore = (article: string | undefined): Renderers => ({
  a: (text) => (article ? <Link text={text} linkTo={article} isExternal /> : text),
});
