/*
 * Small display pieces for surveys: a heading with an optional description, and a row of four dots
 * that shows a level.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const column = css({ display: 'grid', gap: '50', width: 'fullWidth', textAlign: 'start' });

interface SurveyCardHeaderProps {
  cardConfig: { label: ReactNode; description?: ReactNode };
}

export const SurveyCardHeader = ({ cardConfig: { label, description } }: SurveyCardHeaderProps) => (
  <div className={column}>
    <Text font="body-ml-semibold">{label}</Text>
    {description && (
      <Text font="body-s-regular" color="neutralFaded">
        {description}
      </Text>
    )}
  </div>
);

const dots = css({ display: 'flex', gap: '50' });
/**
 * The selector asks whether the attribute is there, not for its value. An unfilled dot therefore
 * gets undefined, which makes React leave the attribute out; false would be written as "false" and
 * still match. Level 2 fills positions 0 and 1.
 */
const dot = css({
  width: '[8px]',
  height: '[8px]',
  borderRadius: 'rounded',
  background: 'foreground.ghost',
  '&[data-filled]': { background: 'foreground.neutral' },
});

/** A level from one to four. The text beside it says the same. */
export const SurveyProgressDots = ({ level }: { level: number }) => (
  <span className={dots} aria-hidden>
    {[0, 1, 2, 3].map((position) => (
      <span key={position} className={dot} data-filled={position < level || undefined} />
    ))}
  </span>
);
