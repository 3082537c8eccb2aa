import type { Renderers } from '#src/localisation/texts/markup.ts';
import { Link } from '#src/design-system/links/Link.tsx';

/** Makes the `<a>` of a text lead to an address, inside the application or outside it. */
export const linkTag = (address: string): Renderers => ({
  a: (text) => <Link text={text} linkTo={address} isExternal={!address.startsWith('/')} />,
});
