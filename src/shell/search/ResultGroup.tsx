/*
 * Draws one labelled group of the palette's results. The highlight belongs to the palette: each
 * row adds its place to the group's start, compares the sum with chosen, and reports pointer moves
 * back through onChoose.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';

const heading = css({
  padding: '[8px 12px]',
  textStyle: 'body.xs.medium',
  color: 'foreground.neutralFaded',
});
const option = css(tintedGround, {
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '600',
  padding: '[8px 12px]',
  borderRadius: 'm',
  textStyle: 'body.s.medium',
  cursor: 'pointer',
  '&[aria-selected="true"]': { background: 'background.accentFaded' },
});

/**
 * React calls this with the row when it becomes the chosen one, and with null when it stops being
 * so. As the function never changes, other renders don't scroll again. "nearest" leaves a row that
 * is already in view where it is.
 */
const reveal = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'nearest' });

/** The highlighted result, counted over all groups. */
export interface ResultChoice {
  chosen: number;
  /**
   * Must be the function that the field uses for aria-activedescendant.
   */
  idOf: (index: number) => string;
  onChoose: (index: number) => void;
}

interface ResultGroupProps extends ResultChoice {
  label: string;
  /** How many results the groups above have. */
  start: number;
  /**
   * The key must be unique within its group.
   */
  results: readonly { key: string; value?: string; content: ReactNode; onOpen: () => void }[];
}

export function ResultGroup({ label, start, results, chosen, idOf, onChoose }: ResultGroupProps) {
  const groupProps = { role: 'group', 'aria-label': label };
  // The focus stays in the field, which refers to the highlighted result.
  const optionProps = ({ value, onOpen }: (typeof results)[number], index: number) => ({
    id: idOf(index),
    role: 'option',
    'aria-selected': index === chosen,
    'data-value': value,
    // Pointer and arrow keys move the same highlight. The index counts over all groups: with a
    // start of 3, the second row reports 4.
    onPointerMove: () => onChoose(index),
    onClick: onOpen,
  });
  return (
    <div {...groupProps}>
      <div className={heading} aria-hidden>
        {label}
      </div>
      {results.map((result, place) => (
        <div
          key={result.key}
          ref={start + place === chosen ? reveal : undefined}
          className={option}
          {...optionProps(result, start + place)}
        >
          {result.content}
        </div>
      ))}
    </div>
  );
}
