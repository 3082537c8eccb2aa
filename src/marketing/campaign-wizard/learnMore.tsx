import { linkTag } from '#src/catalog/shared/linkTag.tsx';

/** The link at the end of a notice; left out if the page's settings name no help pages. */
export const learnMore = (address: string | undefined) => (address ? linkTag(address) : { a: () => null });
