/*
 * Lays out the banner's texts and its action in a look that follows the size and variant from the
 * context. Each text goes through `SlotContent`, which puts a plain string into `Text` and leaves
 * the look of an element alone. Either way, the title and description end up in an element with an
 * id derived from the banner's, by which the banner's action refers to them. `Text` and `Wrapper`
 * are also attached to the component, for contents composed by hand.
 */
import { type ReactNode, use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { descriptionId, labelId } from '#src/design-system/foundations/elementIds.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import {
  UPSELL_BANNER_TOKENS,
  UpsellBannerContext,
  upsellBannerPadding,
  type UpsellBannerSize,
} from './UpsellBannerContext.ts';

type Slot = 'subtitle' | 'title' | 'description';

const textLook = lookFrom(
  ({ slot, size, isLoud }: { slot: Slot; size: UpsellBannerSize; isLoud: boolean }) => ({
    color: isLoud ? 'foreground.onLoud' : 'foreground.neutral',
    textStyle: (
      {
        subtitle: 'body.xs.semibold',
        title: UPSELL_BANNER_TOKENS[size].title,
        description: 'body.s.regular',
      } as const
    )[slot],
  }),
);
/**
 * `minWidth: '0'` lets the text shrink beside the picture below the width of its longest word,
 * which `break-word` then breaks.
 */
const wrapperLook = lookFrom(({ size }: { size: UpsellBannerSize }) => ({
  ...upsellBannerPadding[size],
  flexGrow: 1,
  minWidth: '0',
  overflowWrap: 'break-word',
}));
/**
 * The gap is the least distance between texts and action. In a banner higher than its content,
 * `space-between` moves the action down to the bottom.
 */
const columnLook = lookFrom(({ size }: { size: UpsellBannerSize }) => ({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'flex-start',
  justifyContent: 'space-between',
  gap: UPSELL_BANNER_TOKENS[size].gap,
}));
const texts = css({ maxWidth: 'fullWidth' });

/**
 * The subtitle gets no id, as it is part of neither the name nor the description of the banner's
 * action.
 */
const SLOT_IDS = { subtitle: undefined, title: labelId, description: descriptionId };

/**
 * Without an `id` in the context, as outside a banner, the paragraph gets none. The other props
 * are spread afterwards, so an id among them wins.
 */
function Text({ slot, ...rest }: HtmlProps<'p', { slot: Slot }>) {
  const { size, variant, id } = use(UpsellBannerContext);
  return (
    <p
      id={id && SLOT_IDS[slot]?.(id)}
      {...getHtmlProps(rest, textLook({ slot, size, isLoud: variant === 'loud' }))}
    />
  );
}

/** A text gets the look of its slot; an element stays as it is, and still names the banner's action. */
function SlotContent({ slot, children }: { slot: Slot; children: ReactNode }) {
  // The div below carries the slot's id, so the id is withheld from everything inside it.
  // Otherwise a `Text` for the same slot within the element would put the same id on the page
  // twice.
  const { id, ...unnamed } = use(UpsellBannerContext);
  if (typeof children === 'string') return <Text slot={slot}>{children}</Text>;
  return (
    <div id={id && SLOT_IDS[slot]?.(id)}>
      <UpsellBannerContext value={unnamed}>{children}</UpsellBannerContext>
    </div>
  );
}

function Wrapper(props: HtmlProps<'div'>) {
  const { size } = use(UpsellBannerContext);
  return <div {...getHtmlProps(props, wrapperLook({ size }))} />;
}

type ContentProps = Omit<HtmlProps<'div', { [name in Slot | 'action']?: ReactNode }>, 'children'>;

export function UpsellBannerContent({ subtitle, title, description, action, ...rest }: ContentProps) {
  const { size } = use(UpsellBannerContext);
  return (
    <div {...getHtmlProps(rest, wrapperLook({ size }), columnLook({ size }))}>
      <Flex direction="vertical" gap="100" className={texts}>
        {subtitle && <SlotContent slot="subtitle">{subtitle}</SlotContent>}
        <Flex direction="vertical" gap="50">
          {title && <SlotContent slot="title">{title}</SlotContent>}
          {description && <SlotContent slot="description">{description}</SlotContent>}
        </Flex>
      </Flex>
      {action}
    </div>
  );
}
UpsellBannerContent.displayName = 'Quorvel.DesignSystem.UpsellBanner.Content';
UpsellBannerContent.Text = Text;
UpsellBannerContent.Wrapper = Wrapper;
