/*
 * Lays out one state of the time card: an optional emoji, title and description, something at the
 * right, and the buttons below. The tiles supply the contents, while the sizes follow from
 * `isCompact`. Navigation comes from the timesheet context, so a tile has to be rendered inside
 * its provider.
 */
import type { ReactNode } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { EmojiThumbnail } from '#src/design-system/thumbnail/EmojiThumbnail.tsx';
import { __ } from '#src/team/texts.ts';
import { useTimesheet } from '#src/team/timesheets/TimesheetProvider.tsx';
import { TimeCardFrame } from './TimeCardFrame.tsx';

/** The props of every tile on a time card. */
export interface TileOptions {
  /** In a menu, or over the calendar of a phone. */
  isCompact?: boolean;
  /**
   * Handed to the frame, which calls it before going to the timesheet.
   */
  onDrawerOpen?: () => void;
  /** Hides the card for now. */
  onDismiss?: () => void;
}

interface TileProps extends TileOptions {
  title: ReactNode;
  description: ReactNode;
  /** The emoji of a break. */
  emoji?: string;
  /**
   * While set, a text about finding the location replaces the description, and its element becomes
   * an `output` so that the change can be announced.
   */
  isLocating?: boolean;
  /**
   * Stands at the right, before the button that hides the card.
   */
  suffix?: ReactNode;
  /** The buttons. */
  children?: ReactNode;
}

export function Tile({
  title,
  description,
  emoji,
  isLocating,
  suffix,
  isCompact,
  onDrawerOpen,
  onDismiss,
  children,
}: TileProps) {
  // Before the first clock-in there is no `clockInDate`. The frame then gets no link, so the card
  // itself can't be pressed, though its buttons still work.
  const { timesheet, linkTo } = useTimesheet();
  return (
    <TimeCardFrame
      variant="outlined"
      linkTo={timesheet?.clockInDate ? linkTo : undefined}
      onDrawerOpen={onDrawerOpen}
    >
      <TimeCardFrame.Main alignItems="center">
        {emoji && (
          <EmojiThumbnail aria-hidden emoji={emoji} size={isCompact ? 'm' : 'xl'} shape="squareSoft" />
        )}
        <TimeCardFrame.LeftSlot>
          <Text font={isCompact ? 'body-s-semibold' : 'header-xs-semibold'}>{title}</Text>
          <Text
            as={isLocating ? 'output' : 'div'}
            font={isCompact ? 'body-xs-regular' : 'body-s-regular'}
            color="neutralFaded"
          >
            {isLocating ? __('Finding your location…') : description}
          </Text>
        </TimeCardFrame.LeftSlot>
        <TimeCardFrame.RightSlot>
          {suffix}
          {onDismiss && (
            <Button variant="tertiary" size="s" icon={CloseIcon} isLabelHidden onAction={onDismiss}>
              {__('Hide for today')}
            </Button>
          )}
        </TimeCardFrame.RightSlot>
      </TimeCardFrame.Main>
      {children && <TimeCardFrame.Footer>{children}</TimeCardFrame.Footer>}
    </TimeCardFrame>
  );
}
