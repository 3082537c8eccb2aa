// The building blocks of the drawer's tabs.
import type { ReactNode } from 'react';
import { spreadRow, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * `minmax(0, 1fr)` lets the column become narrower than its content. With a plain `1fr`, one long
 * word could widen the whole section.
 */
export const stack = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' });

/**
 * The title is used twice, as the visible heading and as the section's accessible name, so it has
 * to be plain text.
 */
export const TabSection = ({
  title,
  action,
  qaType,
  children,
}: {
  title: string;
  action?: ReactNode;
  qaType?: string;
  children: ReactNode;
}) => (
  <section className={stack} aria-label={title} data-qa={qaType}>
    <div className={spreadRow}>
      <Text as="h3" font="header-xs-semibold">
        {title}
      </Text>
      {action}
    </div>
    {children}
  </section>
);

/** Says that a section couldn't be loaded completely, so that it doesn't look empty. */
export const MissingPart = ({ onRetry }: { onRetry: () => unknown }) => (
  <Callout
    role="alert"
    variant="error"
    description={__('Some information couldn’t be loaded.')}
    suffix={
      <Button variant="secondary" onAction={onRetry}>
        {__('Try again')}
      </Button>
    }
  />
);

const LINE = '1px solid var(--color-border-neutral-faded)';
/**
 * The clipping keeps the backgrounds of the first and last rows inside the rounded corners.
 */
export const framed = css({ overflow: 'hidden', border: LINE, borderRadius: 'l' });
/**
 * `li + li` matches each row except the first, so three rows get two lines and none doubles the
 * frame's border.
 */
const divided = css({ '& > li + li': { borderBlockStart: LINE } });

/** A card of `Row`s. */
export const Rows = ({ label, children }: { label?: string; children: ReactNode }) => (
  <ul className={cx(framed, divided)} aria-label={label}>
    {children}
  </ul>
);

const row = css({ position: 'relative', display: 'flex', alignItems: 'center' });
/**
 * Without `minWidth: '0'` a flex item doesn't shrink below its content, and a long title could
 * push the menu out of the row.
 */
const content = css({
  flex: '1',
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minWidth: '0',
  minHeight: '800',
  padding: '[10px 16px]',
  textAlign: 'start',
});
/**
 * The outline is drawn 2px inwards because the frame's `overflow: hidden` would cut off one that
 * lies outside the row.
 */
const pressable = css({
  ...tintedGround,
  cursor: 'pointer',
  _hover: { background: 'background.pageHover' },
  _focusVisible: {
    borderRadius: 'l',
    outline: '[2px solid var(--color-border-accent)]',
    outlineOffset: '[-2px]',
    boxShadow: 'none',
  },
});
const words = css({ flex: '1', display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)' });
/**
 * The status comes first in the markup. On narrow screens `column-reverse` therefore puts the
 * amount above it, and from `tablet` on both stand in one line, status first.
 */
const ending = css({
  display: 'flex',
  flexDirection: 'column-reverse',
  alignItems: 'flex-end',
  gap: '50',
  flexShrink: 0,
  tablet: { flexDirection: 'row', alignItems: 'center', gap: '150' },
});
const beside = css({ paddingInlineEnd: '100' });

interface RowProps {
  prefix?: ReactNode;
  title: string;
  description?: ReactNode;
  /** A status, then an amount. */
  end?: ReactNode;
  menu?: ReactNode;
  qaType?: string;
  onAction?: () => unknown;
}

/**
 * The same content goes into a button or, without `onAction`, into a plain `div`. The menu stays
 * beside it rather than inside, so that pressing the menu doesn't also run the row's action.
 */
export function Row({ prefix, title, description, end, menu, qaType, onAction }: RowProps) {
  // An empty description leaves out its whole line. That is what `joinDetails` returns when none
  // of its parts has a value.
  const inside = (
    <>
      {prefix}
      <span className={words}>
        <Text as="span" font="body-s-semibold" lineLimit={2}>
          {title}
        </Text>
        {description && (
          <Text as="span" font="body-xs-regular" color="neutralFaded" overflow="break">
            {description}
          </Text>
        )}
      </span>
      {end && <span className={ending}>{end}</span>}
    </>
  );
  return (
    <li className={row} data-qa={qaType}>
      {onAction ? (
        <ButtonBehaviour className={cx(content, pressable)} onAction={onAction}>
          {inside}
        </ButtonBehaviour>
      ) : (
        <div className={content}>{inside}</div>
      )}
      {menu && <div className={beside}>{menu}</div>}
    </li>
  );
}

/**
 * The caller keeps the choice: each option is asked about separately, so the same chips serve for
 * one chosen key or for several.
 */
interface FilterChipsProps<Key> {
  label: string;
  options: readonly { key: Key; title: string }[];
  isChosen: (key: Key) => boolean;
  onChoose: (key: Key) => void;
  children?: ReactNode;
}

export const FilterChips = <Key extends string>({
  label,
  options,
  isChosen,
  onChoose,
  children,
}: FilterChipsProps<Key>) => (
  <fieldset className={wrappingRow} aria-label={label}>
    {options.map(({ key, title }) => (
      <Chip key={key} size="s" isPressed={isChosen(key)} onAction={() => onChoose(key)}>
        {title}
      </Chip>
    ))}
    {children}
  </fieldset>
);

/**
 * Empty parts go before the joining, so ('a', null, 'b') gives one dot between a and b instead of
 * two in a row.
 */
export const joinDetails = (...parts: (string | false | null | undefined)[]) =>
  parts.filter(Boolean).join(DotCharacter);
