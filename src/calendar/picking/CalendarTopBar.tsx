/*
 * Draws the bar that tells a person what the calendar waits for, with optional actions beside the
 * text. The text sits in an output element, a live region, so screen readers announce it when it
 * changes. CalendarTopBarSlideIn wraps the plain bar and adds the Escape key; the button and the
 * key both end in the same onClose, which leaves the task by default.
 */
import './topBar.css';
import { type ReactNode, useLayoutEffect, useEffectEvent } from 'react';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { highestLayer } from '#src/design-system/overlay/layerStack.ts';
import { __ } from '#src/calendar/texts.ts';
import { leaveTask } from './calendarTask.ts';

interface CalendarTopBarProps {
  content: ReactNode;
  suffix?: ReactNode;
  /**
   * Without it the bar has no close button, and without a suffix either, the actions' container is
   * left out.
   */
  onClose?: () => void;
  /** Covers the toolbar instead of sitting above it. */
  absolute?: boolean;
  white?: boolean;
}

export function CalendarTopBar({ content, suffix, onClose, absolute, white }: CalendarTopBarProps) {
  const isWeb = deviceDetails.platformDetails.isWeb();
  return (
    <div
      data-qa="calendar-top-bar"
      className={cx('calendar-top-bar', isWeb && '--web', absolute && '--absolute', white && '--white')}
    >
      <output className="calendar-top-bar__content">{content}</output>
      {(suffix || onClose) && (
        <div className="calendar-top-bar__actions">
          {suffix}
          {onClose && (
            <Button
              variant={white ? 'tertiary' : 'onLoudSecondary'}
              size="l"
              icon={CloseIcon}
              isLabelHidden
              isCompact
              qaType="close-button"
              onAction={() => onClose()}
            >
              {__('Close')}
            </Button>
          )}
        </div>
      )}
    </div>
  );
}

/** Says what the calendar waits for. Escape closes it, once no dialog or menu is open above it. */
export function CalendarTopBarSlideIn({
  title,
  onClose = leaveTask,
}: {
  title: ReactNode;
  onClose?: () => void;
}) {
  // The listener is added once, yet it calls the onClose of the latest render.
  const close = useEffectEvent(() => onClose());
  useLayoutEffect(() => {
    function escape(key: KeyboardEvent) {
      // A modal layer on top keeps Escape for itself. A layer that isn't modal doesn't, so the key
      // then closes the bar.
      if (key.key !== 'Escape' || highestLayer()?.behaviour().isModal) return;
      // Keeps Escape from closing the drawer that waits for the pick.
      key.preventDefault();
      close();
    }
    // Capturing on the window runs this before the handlers further down the page, so they find
    // the key already prevented. Removal needs the same capture option, or the listener would
    // stay.
    window.addEventListener('keydown', escape, { capture: true });
    return () => window.removeEventListener('keydown', escape, { capture: true });
  }, []);
  return (
    <div className="calendar-top-bar-slide">
      <CalendarTopBar content={title} onClose={onClose} />
    </div>
  );
}
