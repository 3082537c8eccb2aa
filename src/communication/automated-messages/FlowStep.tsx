/*
 * Lays out one step of a message's flow on the timeline: an icon at its head, then a title and
 * description, with the step's cards as children below.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';

/**
 * The zero minimum lets the column become narrower than its content, so a long line can't push the
 * step wider than its place.
 */
const stack = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });

interface FlowStepProps {
  icon: DesignIconComponent;
  title: string;
  description: string;
  /**
   * Ends the timeline's line at this step. Left out, it counts as false and the line runs on.
   */
  isLast?: boolean;
  children?: ReactNode;
}

/** One step from the occasion to the message. */
export const FlowStep = ({ icon: ItsIcon, title, description, isLast, children }: FlowStepProps) => (
  <Timeline.Item
    isLast={isLast}
    hasTerminalLine={!isLast}
    head={<Timeline.Item.CustomHead head={<ItsIcon size="s" />} />}
  >
    <section className={stack} aria-label={title}>
      <div>
        <Text as="h2" font="body-m-semibold">
          {title}
        </Text>
        <Text font="body-s-regular" color="neutralFaded">
          {description}
        </Text>
      </div>
      {children}
    </section>
  </Timeline.Item>
);
