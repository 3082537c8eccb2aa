import { linkTag } from '#src/catalog/shared/linkTag.tsx';

/** The link at a notice's end; nothing where the page's settings name no help pages. */
export const learnMore = (address: string | undefined) => (address ? linkTag(address) : { a: () => null });
