/*
 * Draws a wrapping row of tags, one for each outcome found in a call. The translated label is also
 * the React key, so one call's labels must differ.
 */
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { outcomesOf } from './callOutcomes.ts';

const tags = css({ display: 'flex', flexWrap: 'wrap', gap: '50' });

/** What a call has led to. */
export const OutcomeTags = (call: Parameters<typeof outcomesOf>[0]) => (
  <div className={tags}>
    {outcomesOf(call).map(({ label, variant }) => (
      <Tag key={label()} variant={variant}>
        {label()}
      </Tag>
    ))}
  </div>
);
