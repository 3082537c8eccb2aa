import { useRef, useState } from 'react';
import { useIsVisible } from '#src/core/components/useIsVisible.ts';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { FadeAnimation } from '#src/design-system/motion/FadeAnimation.tsx';
import { __ } from '#src/engagement/texts.ts';

const bubble = css({
  position: 'sticky',
  zIndex: 1,
  insetBlockStart: '[90px]',
  display: 'flex',
  justifyContent: 'center',
  height: '0',
});

interface NewNotificationsBubbleProps {
  show: boolean;
  onAction: () => void;
}

export const NewNotificationsBubble = ({ show, onAction }: NewNotificationsBubbleProps) => (
  <FadeAnimation isVisible={show}>
    {({ ref, passedProps }) => (
      <div ref={ref} className={cx(bubble, passedProps.className)}>
        <Button
          qaType="notification-bubble"
          size="s"
          shape="pill"
          icon={ArrowUpIcon}
          iconPosition="right"
          onAction={onAction}
        >
          {__('New notifications')}
        </Button>
      </div>
    )}
  </FadeAnimation>
);

const top = css({ position: 'absolute', insetBlockStart: '0' });
const sentinel = css({ position: 'absolute', insetBlockStart: '[90px]', width: '[1px]', height: '[1px]' });

interface NewNotificationsScrollSentinelProps {
  hasFetchedNewActivities: boolean;
  setHasFetchedNewActivities: (hasFetched: boolean) => void;
  /** Called with whether the newest notifications are out of view. */
  onAway: (isAway: boolean) => void;
}

/** Tells somebody who has scrolled down that there is something new above, and leads there. */
export function NewNotificationsScrollSentinel({
  hasFetchedNewActivities,
  setHasFetchedNewActivities,
  onAway,
}: NewNotificationsScrollSentinelProps) {
  const [isAway, setIsAway] = useState(false);
  const start = useRef<HTMLDivElement>(null);
  const mark = useRef<HTMLDivElement>(null);
  const turn = (away: boolean) => {
    if (!away && isAway) setHasFetchedNewActivities(false);
    setIsAway(away);
    onAway(away);
  };
  useIsVisible(mark, { onShow: () => turn(false), onHide: () => turn(true) });

  return (
    <>
      <div ref={start} className={top} />
      <div ref={mark} className={sentinel} />
      <NewNotificationsBubble
        show={isAway && hasFetchedNewActivities}
        onAction={() => {
          setHasFetchedNewActivities(false);
          start.current?.scrollIntoView({ behavior: 'smooth' });
        }}
      />
    </>
  );
}
