/*
 * Shows the text components in their main variants, one example per entry of the default export.
 * Narrow boxes force long texts and card numbers to be cut or wrapped, and `Search` supplies the
 * context that highlighting reads.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { CutText } from './CutText.tsx';
import { HighlightableText, TextToHighlightContext } from './HighlightableText.tsx';
import { Text } from './Text.tsx';
import { TextGradientFill } from './TextGradientFill.tsx';
import type { FontName } from './textLook.ts';
import { TextPhoneNumber } from './TextPhoneNumber.tsx';

/**
 * Each font is shown with a text that says where it is used. The font is also the React key, so it
 * may occur only once.
 */
const STYLES: [FontName, string][] = [
  ['header-l-semibold', 'Page title'],
  ['header-m-semibold', 'Dialog title'],
  ['header-xs-semibold', 'Section title'],
  ['body-s-regular', 'Text and values'],
  ['body-s-semibold', 'Names, prices, buttons'],
  ['body-xs-regular', 'Second lines'],
  ['body-2xs-medium', 'Axis and rail'],
];

/**
 * Contains a word far longer than the others and without spaces, to show how each variant treats a
 * word that may not fit on a line.
 */
const LONG =
  'Grace would like her balayage a little warmer than last time, and asks whether Donaudampfschifffahrtsgesellschaft vouchers still count.';
/**
 * `as const` keeps "column" and "200" as literal types; as plain strings they wouldn't fit props
 * that accept only certain values.
 */
const box = { unsafeStyle: { maxWidth: 280 }, direction: 'column', gap: '200' } as const;

/**
 * The children are a string because only plain text is highlighted, not elements. A search is
 * taken literally: "1.5" leaves "105 ml" unmarked, and "<b>" finds the characters written as
 * entities below.
 */
const Search = ({ text, children }: { text: string; children: string }) => (
  <TextToHighlightContext value={text}>
    <Text as="div">
      <HighlightableText>{children}</HighlightableText>
    </Text>
  </TextToHighlightContext>
);

/**
 * The keys are the names of the examples. Each value is a function, so an example creates its
 * elements only when it is called.
 */
export default {
  Styles: () => (
    <Flex direction="column" gap="150">
      {STYLES.map(([font, text]) => (
        <Text key={font} font={font}>
          {text}
        </Text>
      ))}
    </Flex>
  ),
  Colours: () => (
    <Flex gap="200" wrap="wrap">
      <Text color="neutral">Neutral</Text>
      <Text color="neutralFaded">Faded</Text>
      <Text color="accent">Accent</Text>
      <Text color="positive">Positive</Text>
      <Text color="warning">Warning</Text>
      <Text color="danger">Danger</Text>
      <Text color="info">Info</Text>
      <Text color="disabled">Disabled</Text>
    </Flex>
  ),
  'Long text': () => (
    <Flex {...box}>
      <Text overflow="ellipsis">{LONG}</Text>
      <Text lineLimit={2}>{LONG}</Text>
      <Text overflow="break">{LONG}</Text>
      <Text preWrap>{'Colour 6.3\n  20 vol, 35 minutes'}</Text>
    </Flex>
  ),
  'Cards in little room': () => (
    <Flex unsafeStyle={{ maxWidth: 96 }} direction="column" gap="200">
      <Text overflow="ellipsis">Mastercard *4242</Text>
      <Text overflow="ellipsis">ING Bank Nederland •••• 4242</Text>
      <CutText>Mastercard •••• 4242</CutText>
    </Flex>
  ),
  'By width': () => (
    <Text
      font={{ default: 'body-m-semibold', laptop: 'header-l-semibold' }}
      align={{ default: 'start', laptop: 'center' }}
    >
      Larger and centred from laptops up
    </Text>
  ),
  'Marked by a search': () => (
    <Flex direction="column" gap="100">
      <Search text="an">banana and Hannah</Search>
      <Search text="1.5">105 ml, 1.5 l</Search>
      <Search text="<b>">Costs $&amp; a &lt;b&gt;</Search>
    </Flex>
  ),
  'Phone number': () => (
    <Text>
      <TextPhoneNumber>+44 20 7946 0018</TextPhoneNumber>
    </Text>
  ),
  'Filled with a picture': () => (
    <Text font="header-2xl-bold">
      <TextGradientFill gradientFillImage="/gradients/pinkRich-light.svg">A quieter day</TextGradientFill>
    </Text>
  ),
  // The two skeletons in the `div` imitate a paragraph with a shorter last line. Widths are given
  // both as a percentage and as a number, and the last skeleton has its animation turned off.
  Loading: () => (
    <Flex {...box}>
      <Text.Skeleton font="header-l-semibold" width="60%" />
      <div>
        <Text.Skeleton />
        <Text.Skeleton width="80%" />
      </div>
      <Text.Skeleton font="body-xs-regular" width={96} isAnimated={false} />
    </Flex>
  ),
};
