/*
 * Draws a small bordered card with a centred title, and a variant of it that reacts to presses.
 * The looks come from two class tables: `card` is the common base, and an entry of `variants` is
 * laid over it. The interactive card reduces its state to a variant name and leaves the drawing to
 * `CardBrief`.
 */
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf, classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';

const card = classOf({
  minWidth: '0',
  border: DIVIDING_LINE,
  borderRadius: 'l',
  background: 'background.base',
});
const variants = classTable({
  action: { cursor: 'pointer', _hover: { background: 'background.baseHover' } },
  disabled: { color: 'foreground.neutralFaded', background: 'background.pageFaded' },
});

type CardBriefProps = CoreProps<{ title?: ReactNode; variant?: string }>;

/**
 * The order of the props matters: `rest` follows `flex` and `padding`, so a caller can replace
 * both, while `className` follows `rest` and is merged, so a caller's class adds to those of the
 * card.
 */
export const CardBrief = ({ title, variant = 'info', className, children, ...rest }: CardBriefProps) => (
  <Core
    flex="column"
    padding="16-16-16-16"
    {...rest}
    className={cx(card, entryFor(variants, variant), className)}
  >
    <LegacyText type="typeface-title-15" align="center" ellipsis>
      {title}
    </LegacyText>
    {children}
  </Core>
);
CardBrief.displayName = 'Quorvel.CardBrief';

const Section = ({ children }: { children?: ReactNode }) => (
  <Core flex="row" padding="8-8-8-8" alignItems="center" justifyContent="center">
    {children}
  </Core>
);
Section.displayName = 'Quorvel.CardBrief.Section';
CardBrief.Section = Section;

/**
 * The derived variant stands before the spread, so a `variant` among the remaining props wins over
 * it.
 */
export const InteractiveCardBrief = withInteractiveState((props: CardBriefProps & InteractiveState) => (
  <CardBrief variant={props.isDisabled ? 'disabled' : 'action'} {...stripInteractiveStateProps(props)} />
));
