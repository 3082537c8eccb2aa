/*
 * Lays out a row with text at the start, an amount at the end and an optional extra after it.
 * Content puts its two slots into columns that share the width unequally: the text column gives
 * way and the amount column does not. The text and price parts are meant to fill those slots, and
 * they are attached to Content so that one import of CartItem reaches them all.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Price, type PriceProps } from '#src/design-system/price/Price.tsx';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';

type Leaf<Root extends 'div' | 'span', Own> = Omit<HtmlProps<Root, Own>, 'children'>;

/** A line in a summary of amounts: a name at the start, an amount at the end. */
export function CartItem(props: HtmlProps<'div'>) {
  return <div {...getHtmlProps(props)} />;
}
CartItem.displayName = 'Quorvel.DesignSystem.CartItem';

/**
 * Hiding the overflow also lets the left column shrink below the width of its text, which a flex
 * item otherwise refuses to do. The right column never shrinks, so a long name is cut before an
 * amount is.
 */
const column = recipe({
  base: { display: 'flex', flexDirection: 'column', gap: '25' },
  variants: {
    position: {
      left: { flexGrow: 1, alignItems: 'flex-start', overflow: 'hidden', whiteSpace: 'nowrap' },
      right: { flexShrink: 0, alignItems: 'flex-end' },
    },
  },
});

function Wrapper({ content, position }: { content: ReactNode; position: 'left' | 'right' }) {
  return <div className={column({ position })}>{content}</div>;
}
Wrapper.displayName = 'Quorvel.DesignSystem.CartItem.Content.Wrapper';

const row = recipe({ base: { display: 'flex', gap: '150' } });

/**
 * Both columns are rendered even when a slot is empty, and the left one grows, so an amount
 * without a label still sits at the end.
 */
function Content({
  leftContent,
  rightContent,
  suffix,
  ...rest
}: Leaf<'div', { leftContent?: ReactNode; rightContent?: ReactNode; suffix?: ReactNode }>) {
  return (
    <div {...getHtmlProps(rest, row())}>
      <Wrapper position="left" content={leftContent} />
      <Wrapper position="right" content={rightContent} />
      {suffix && <Suffix suffix={suffix} />}
    </div>
  );
}
Content.displayName = 'Quorvel.DesignSystem.CartItem.Content';

/**
 * whiteSpace has to follow the CUT_LINE spread to win over any value there. By inheriting, the
 * text stays on one line in the left column, which sets nowrap, and may wrap in a place that does
 * not.
 */
const line = recipe({
  base: { maxWidth: 'fullWidth', ...CUT_LINE, whiteSpace: 'inherit' },
  variants: {
    kind: {
      label: { textStyle: 'body.m.medium', color: 'foreground.neutral' },
      description: { textStyle: 'body.s.regular', color: 'foreground.neutralFaded' },
    },
  },
});

function Label({ label, ...rest }: Leaf<'span', { label: ReactNode }>) {
  return (
    <span dir="auto" {...getHtmlProps(rest, line({ kind: 'label' }))}>
      {label}
    </span>
  );
}
Label.displayName = 'Quorvel.DesignSystem.CartItem.Content.Label';

function Description({ description, ...rest }: Leaf<'span', { description: ReactNode }>) {
  return (
    <span dir="auto" {...getHtmlProps(rest, line({ kind: 'description' }))}>
      {description}
    </span>
  );
}
Description.displayName = 'Quorvel.DesignSystem.CartItem.Content.Description';

/**
 * The font and colour come after the spread, so a caller cannot change them; the same holds for
 * OriginalPrice and its strikethrough.
 */
const ActualPrice = (props: PriceProps) => <Price {...props} font="body-m-medium" color="neutral" />;
ActualPrice.displayName = 'Quorvel.DesignSystem.CartItem.Content.ActualPrice';

const OriginalPrice = (props: PriceProps) => (
  <Price {...props} font="body-s-regular" color="neutralFaded" isStrikethrough />
);
OriginalPrice.displayName = 'Quorvel.DesignSystem.CartItem.Content.OriginalPrice';

const centred = recipe({ base: { display: 'flex', alignItems: 'center' } });

function Suffix({ suffix, ...rest }: Leaf<'div', { suffix: ReactNode }>) {
  return <div {...getHtmlProps(rest, centred())}>{suffix}</div>;
}
Suffix.displayName = 'Quorvel.DesignSystem.CartItem.Content.Suffix';

const footer = recipe({ variants: { hasPadding: { true: { paddingBlockStart: '150' } } } });

function Footer({ hasPadding, ...rest }: HtmlProps<'div', { hasPadding?: boolean }>) {
  return <div {...getHtmlProps(rest, footer({ hasPadding }))} />;
}
Footer.displayName = 'Quorvel.DesignSystem.CartItem.Footer';

// Object.assign adds the parts to the Content function itself and returns it, so displayName stays
// and the type gains the parts.
CartItem.Content = Object.assign(Content, { Label, Description, ActualPrice, OriginalPrice, Suffix });
CartItem.Footer = Footer;
