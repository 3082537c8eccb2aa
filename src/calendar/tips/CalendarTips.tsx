/*
 * Walks the user through a fixed list of tips in one dialog that stays open while its content
 * changes. The index held in state picks the tip, and the button moves it forward until the last
 * tip, where it closes the dialog instead. Closing early takes the same path as finishing, so both
 * send the update that the tips were read.
 */
import { useState } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { updateCalendarTipsReadAt } from '#src/calendar/data/calendarApi.ts';
import { __ } from '#src/calendar/texts.ts';
import { CalendarTipDragAndDrop, CalendarTipSwipe, CalendarTipTapAndHold } from './tipPictures.tsx';

/**
 * Shown in this order. The texts are functions so that they are looked up on rendering, not once
 * when the module loads.
 */
const TIPS = [
  {
    Picture: CalendarTipSwipe,
    title: () => __('Swipe to change the day'),
    text: () =>
      __('Swipe sideways to see more of your team. Swipe past the last column to see the next day.'),
  },
  {
    Picture: CalendarTipTapAndHold,
    title: () => __('Tap a time to book it'),
    text: () => __('Tap an open time to start a new appointment there.'),
  },
  {
    Picture: CalendarTipDragAndDrop,
    title: () => __('Hold and drag to reschedule'),
    text: () =>
      __('Press and hold an appointment, then drag it to a new time. Drag its handle to change the length.'),
  },
];

/**
 * The minimum height keeps the dialog from shrinking below it on a tip with less content.
 */
const tip = css({ display: 'grid', gap: '100', alignContent: 'start', minHeight: '[288px]' });
const title = css({ marginBlockStart: '100', textStyle: 'header.xs.semibold' });
const text = css({ textStyle: 'body.s.regular', color: 'foreground.neutralFaded' });

export default function CalendarTips({ onClose }: { onClose: () => void }) {
  const [index, setIndex] = useState(0);
  // The index stays within the list, because the button adds to it only before the last tip: 0, 1,
  // 2, then close. `Picture` needs its capital letter, or JSX would render it as an HTML tag.
  const { Picture, ...texts } = TIPS[index]!;
  const isLast = index === TIPS.length - 1;

  // Calls `onClose` first, so the dialog doesn't wait for the request.
  function close() {
    onClose();
    // If this fails, the tips are shown once more another day.
    updateCalendarTipsReadAt(undefined).catch((error) => reportError(error, {}, { area: 'calendar' }));
  }

  return (
    <Modal
      isOpen
      compactHeader
      mobileHeight="hug"
      qaType="calendar-tips"
      title={__('Tip %{number} of %{count}', { number: index + 1, count: TIPS.length })}
      onClose={close}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={tip} aria-live="polite">
            <Picture />
            <h3 className={title}>{texts.title()}</h3>
            <p className={text}>{texts.text()}</p>
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer css={{ borderColor: 'transparent' }}>
        <Modal.Footer.Content>
          <Button onAction={isLast ? close : () => setIndex(index + 1)}>
            {isLast ? __('Got it') : __('Next')}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}
