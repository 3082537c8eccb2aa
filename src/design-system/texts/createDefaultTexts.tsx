/*
 * Builds the default texts of the design system's components as one nested object, grouped by
 * component. Plain entries are translated when `createDefaultTexts` is called, while entries that
 * are functions translate when a component calls them with its values. An object that is kept
 * therefore holds its plain texts in the language it was built in. `DSTextsProvider` derives its
 * type from the returned shape, so a new entry becomes required in custom translations, except
 * inside `Pagination`.
 */
import type { ReactElement, ReactNode } from 'react';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, html__, n__ } from '#src/design-system/texts.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { formatRatingValue, formatRatingWithLabel } from './ratingTexts.ts';

interface ViewingRange {
  startResult: number;
  endResult: number;
  totalResults: number;
}

/**
 * The three range sentences share this, so a number is written the same way on screen and in the
 * spoken label.
 */
const writtenRange = ({ startResult, endResult, totalResults }: ViewingRange) => ({
  startResult: formatNumber(startResult),
  endResult: formatNumber(endResult),
  totalResults: formatNumber(totalResults),
});

/**
 * The key must equal the tag name in the translated sentences; the content between the tags
 * arrives as `content`.
 */
const inRange = {
  strong: (content: ReactNode) => (
    <Text as="span" font="body-s-semibold" color="neutral">
      {content}
    </Text>
  ),
};

/**
 * The value has one decimal, so 4.25 is read as "4.3". A count that is missing or 0 gives the
 * sentence without reviews; otherwise `count` also chooses between singular and plural.
 */
function ratingSentence(rating: number, count?: number): string {
  const value = formatRatingValue(rating, 1);
  if (!count) return __('Rated %{rating} out of 5', { rating: value });
  return n__(
    'Rated %{rating} out of 5 based on %{count} review',
    'Rated %{rating} out of 5 based on %{count} reviews',
    count,
    { rating: value },
  );
}

/** Every text that the design system itself shows or announces, in the page's language. */
export const createDefaultTexts = () => ({
  Button: { dismiss: __('Dismiss') },
  Modal: { Dialog: { close: __('Close') } },
  GalleryFullscreen: { close: __('Close') },
  SearchField: { clearLabel: __('Clear') },
  FormStructure: { tagOn: __('On'), tagOff: __('Off') },
  UpsellBanner: { dismiss: __('Dismiss') },
  StepperField: { decrease: __('Decrease'), increase: __('Increase') },
  DateOfBirthField: {
    placeholder: { day: __('Day'), month: __('Month'), year: __('Year') },
    months: {
      january: __('January'),
      february: __('February'),
      march: __('March'),
      april: __('April'),
      may: __('May'),
      june: __('June'),
      july: __('July'),
      august: __('August'),
      september: __('September'),
      october: __('October'),
      november: __('November'),
      december: __('December'),
    },
  },
  TextFieldPreview: { linkSuffix: __('Edit') },
  RatingBlock: { placeholder: __('No ratings yet') },
  RatingContent: {
    rating: ratingSentence,
    // Unlike the sentence above, this doesn't treat zero specially: a count of 0 gives "(0)".
    formatCountText: (count: number) => `(${formatNumber(count)})`,
    formatValue: formatRatingValue,
  },
  MapPin: { ratingFormatText: formatRatingWithLabel },
  PaymentProviders: {
    payWith: __('Pay with'),
    paymentBrand: (name: string) => __('%{name} payment brand', { name }),
  },
  Pagination: {
    link: { ariaLabel: __('Load more results'), text: __('Load more') },
    first: { ariaLabel: __('Go to first page'), text: __('First') },
    previous: { ariaLabel: __('Go to previous page'), text: __('Previous') },
    next: { ariaLabel: __('Go to next page'), text: __('Next') },
    last: { ariaLabel: __('Go to last page'), text: __('Last') },
    pageSizeSelect: {
      ariaLabel: { dropdown: __('Select number of items per page'), container: __('Page size selection') },
      // The menu is an element placed inside the sentence, so a translation can move it to where
      // its grammar needs it.
      text: (menu: ReactElement) => __('Show %{menu} per page', { menu }),
      textCompact: (menu: ReactElement) => __('%{menu} per page', { menu }),
    },
    // For 21, 40 and 95 this reads "Viewing 21 - 40 of 95 results", with "21 - 40" and "95" in
    // semibold.
    viewingRangeOfTotal: (range: ViewingRange) =>
      html__(
        'Viewing <strong>%{startResult} - %{endResult}</strong> of <strong>%{totalResults}</strong> results',
        writtenRange(range),
        inRange,
      ),
    viewingRangeOfTotalCompact: (range: ViewingRange) =>
      html__(
        '<strong>%{startResult} - %{endResult}</strong> of <strong>%{totalResults}</strong>',
        writtenRange(range),
        inRange,
      ),
    // A label for screen readers has to be plain text, so this uses `__` without tags and says
    // "to" instead of a dash.
    viewingRangeOfTotalArialLabel: (range: ViewingRange) =>
      __('Viewing results %{startResult} to %{endResult} of %{totalResults}', writtenRange(range)),
  },
});
