/*
 * Centres one labelled spinner in a box; the caller may set its size and pass further HTML
 * properties on to the box.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Spinner, type SpinnerProps } from '#src/design-system/feedback/Spinner.tsx';
import { recipe } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shared-ui/texts.ts';

/**
 * Where the parent isn't a flex container, flexGrow does nothing and the minimum height alone
 * gives the box its room.
 */
const place = recipe({ base: { display: 'grid', placeItems: 'center', flexGrow: 1, minHeight: '[50dvh]' } });

/** Shown while a page is loading. */
export const PageSpinner = ({ size = '2xl', ...rest }: HtmlProps<'div', Pick<SpinnerProps, 'size'>>) => (
  <div {...getHtmlProps(rest, place())}>
    <Spinner size={size} aria-label={__('Loading')} />
  </div>
);
