/*
 * Draws a service or an add-on as a row with a coloured edge, and the card that groups such rows,
 * with a bundle's name above them if there is one. A row can be pressed only if it has an
 * `onAction`: a button then covers it and takes its accessible name and description from the row's
 * own texts, by their ids. The functions at the end word the titles and descriptions as plain
 * strings and handle what is missing.
 */
import { type CSSProperties, type ReactNode, useId } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const LINE = '1px solid var(--color-border-neutral-faded)';
const card = css({ overflow: 'hidden', border: LINE, borderRadius: 'l' });
/**
 * `position: relative` holds the covering button inside its row, and `minmax(0, 1fr)` lets a long
 * name shrink and break instead of pushing the price out. The hover ground needs a button as a
 * direct child, so rows without an action don't react. Below a bundle's head even the first
 * service gets a dividing line, since the head is then the first child.
 */
const row = css({
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  columnGap: '200',
  padding: '[12px 16px]',
  borderInlineStart: '3px solid var(--edge)',
  '&:not(:first-child)': { borderBlockStart: LINE },
  '&:has(> button:hover)': { ...tintedGround, background: 'background.pageHover' },
});
// Lies over the row, so that screen readers don't read the warnings as part of its name.
const press = css({
  position: 'absolute',
  inset: '0',
  borderRadius: 'm',
  _focusVisible: {
    outline: '[2px solid var(--color-border-accent)]',
    outlineOffset: '[-2px]',
    boxShadow: 'none',
  },
});
const secondLine = css({ gridColumn: '1 / -1' });
/**
 * Without the `:empty` rule, a row that has no hints would still show this block's top margin.
 */
const remarks = css({
  gridColumn: '1 / -1',
  display: 'grid',
  justifyItems: 'start',
  gap: '50',
  marginBlockStart: '75',
  '&:empty': { display: 'none' },
});
const bundleHead = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  padding: '[8px 16px]',
  background: 'background.neutralFaded',
});

export const ServiceCard = ({
  bundleName,
  children,
}: {
  /**
   * Null, undefined and an empty name all leave out the head.
   */
  bundleName?: string | null;
  children: ReactNode;
}) => (
  <div className={card}>
    {bundleName && (
      <div className={bundleHead}>
        <StackIcon size="s" />
        <Text font="body-xs-medium" overflow="ellipsis">
          {__('Bundle: %{name}', { name: bundleName })}
        </Text>
      </div>
    )}
    {children}
  </div>
);

interface ServiceLineProps {
  /** A CSS colour. */
  edge: string;
  name: string;
  description: ReactNode;
  price?: ReactNode;
  onAction?: () => unknown;
  qaType?: string;
  /** Hints and tags. */
  children?: ReactNode;
}

/** A service or an add-on: booked, being booked or to be picked. */
export function ServiceLine({
  edge,
  name,
  description,
  price,
  onAction,
  qaType,
  children,
}: ServiceLineProps) {
  // Many rows can be on the page at once, so each needs its own prefix for the ids that the
  // button's aria attributes point to.
  const id = useId();
  return (
    <div className={row} style={{ '--edge': edge } as CSSProperties} data-qa={qaType}>
      <Text id={`${id}-name`} font="body-s-semibold" overflow="break">
        {name}
      </Text>
      <div id={`${id}-price`}>{price}</div>
      <Text id={`${id}-more`} as="div" font="body-xs-regular" color="neutralFaded" className={secondLine}>
        {description}
      </Text>
      <div className={remarks}>{children}</div>
      {onAction && (
        <ButtonBehaviour
          className={press}
          aria-labelledby={`${id}-name`}
          aria-describedby={`${id}-more ${id}-price`}
          onAction={onAction}
        />
      )}
    </div>
  );
}

/**
 * The variant is left out when it only repeats the service: "Cut" with "Cut" stays "Cut", while
 * "Cut" with "Long" shows both, joined by the dot.
 */
export const serviceTitle = (service = '', variant = '') =>
  variant && variant !== service ? `${service}${DotCharacter}${variant}` : service;

/**
 * The quantity shows only from two upwards: "Mask", but "2 × Mask".
 */
export const addOnTitle = ({ name, quantity }: { name: string; quantity: number }) =>
  quantity > 1 ? __('%{quantity} × %{name}', { quantity, name }) : name;

/**
 * Zero seconds gives the bare "Add-on" instead of a length of nothing.
 */
export const describeAddOn = (seconds: number) =>
  seconds ? __('%{duration} add-on', { duration: formatDuration({ seconds }) }) : __('Add-on');

/**
 * Without a name the time stands alone, and `isRequested` has no effect. Each wording is a whole
 * text of its own, so that a translation can order its parts freely.
 */
export function describeWithWhom(time: string, name: string | null | undefined, isRequested?: boolean) {
  if (!name) return time;
  return isRequested
    ? __('%{time} with %{name} (requested)', { time, name })
    : __('%{time} with %{name}', { time, name });
}
