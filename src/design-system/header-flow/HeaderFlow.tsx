/*
 * Lays out a header bar with an optional prefix, content and suffix in a row, and an optional slot
 * above it. The background decides the variant unless the caller asks for one, and size and
 * variant travel through HeaderFlowContext to the title and description, wherever they sit in the
 * slots. The text parts are attached to the component, so callers need one import.
 */
import { type ReactNode, useMemo } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { bandStyles } from './bandStyles.ts';
import { resolveHeaderFlowBackground, resolveHeaderFlowVariant } from './headerFlowBackground.ts';
import { HeaderFlowContext, type HeaderFlowLook, TextDescription, TextTitle } from './HeaderFlowTexts.tsx';

const container = recipe({
  base: { maxWidth: '[1440px]', marginInline: 'auto', paddingInline: '250' },
  variants: {
    size: { narrow: { tablet: { paddingInline: '300' } }, wide: { tablet: { paddingInline: '400' } } },
  },
});
const topSlotLook = css({ paddingBlockStart: '150' });
/**
 * The minimum height can be set from outside through the custom property; without it, 72px
 * applies. A change of it is animated.
 */
const row = css(bandStyles.row, {
  gap: '200',
  minHeight: '[var(--header-flow-height, 72px)]',
  transitionProperty: 'min-height',
  transitionDuration: 'short.m',
});
const contentLook = css(bandStyles.content);
const tinted = css(tintedGround);
const actions = css(bandStyles.actions, { flex: 'none' });

export interface HeaderFlowSlots {
  /** The back button. */
  prefix?: ReactNode;
  /**
   * Takes the space that prefix and suffix leave; its wrapper is rendered even when this is empty,
   * which keeps the suffix at the end.
   */
  content?: ReactNode;
  suffix?: ReactNode;
  /** Shown above the row, such as a progress bar. */
  topSlot?: ReactNode;
}

interface HeaderFlowOptions extends HeaderFlowSlots, Partial<HeaderFlowLook> {
  /** A colour, or the name of a background. */
  background?: string;
}

/** The bar at the top of a page or a flow. */
export function HeaderFlow({
  size = 'narrow',
  variant: askedVariant,
  background = 'page',
  prefix,
  content,
  suffix,
  topSlot,
  ...rest
}: Omit<HtmlProps<'div', HeaderFlowOptions>, 'children'>) {
  // An asked variant wins; otherwise "accent" gives "loud" and "pageFaded" gives "default".
  const variant = resolveHeaderFlowVariant(background, askedVariant);
  // Consumers of a context render again when its value is a new object, so this one is kept until
  // size or variant changes.
  const look = useMemo(() => ({ size, variant }), [size, variant]);
  // The style is taken out so that it can be spread after the computed background; a background in
  // the caller's style therefore wins.
  const { style, ...attributes } = getHtmlProps(rest, background !== 'page' && tinted);
  return (
    <HeaderFlowContext value={look}>
      <div {...attributes} style={{ background: resolveHeaderFlowBackground(background), ...style }}>
        <div className={container({ size })}>
          {topSlot && <div className={topSlotLook}>{topSlot}</div>}
          <div className={row}>
            {prefix && <div className={actions}>{prefix}</div>}
            <div className={contentLook}>{content}</div>
            {suffix && <div className={actions}>{suffix}</div>}
          </div>
        </div>
      </div>
    </HeaderFlowContext>
  );
}
HeaderFlow.displayName = 'Quorvel.DesignSystem.HeaderFlow';
HeaderFlow.Context = HeaderFlowContext;
HeaderFlow.TextTitle = TextTitle;
HeaderFlow.TextDescription = TextDescription;
