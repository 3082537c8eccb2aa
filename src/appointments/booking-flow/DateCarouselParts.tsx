/*
 * Draws the pieces of the day carousel: a tile, the month label and the buttons for earlier and
 * later days. None of them holds state; the selected day, the scroll limits and the callbacks come
 * in as props. The tile's `data-selected` attribute is also how the carousel finds the tile to
 * scroll to and focus.
 */
import type { CSSProperties, ReactNode } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DateTile } from '#src/design-system/date-tile/DateTile.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

interface CarouselDay {
  iso: string;
  dayName: string;
  dayOfMonth: string;
}

interface TileProps {
  style?: CSSProperties;
  day: CarouselDay;
  isLoading?: boolean;
  isPending?: boolean;
  selectedDate: string;
  onTileClick: (iso: string) => void;
  /**
   * When false, the tile is marked unavailable, unless it is the selected one.
   */
  hasPossibleSlots: boolean;
  /**
   * Decides whether a short weekday name is passed along; the full name is passed either way.
   */
  shouldAbbreviate?: boolean;
}

/**
 * Tiles keep their width instead of shrinking, which makes the row overflow and scroll. The row's
 * snapping lines up with their leading edge.
 */
const item = css({ flex: 'none', scrollSnapAlign: 'start' });

export function DateCarouselTile(props: TileProps) {
  const { style, day, isLoading, isPending, selectedDate, onTileClick, shouldAbbreviate = true } = props;
  // Compared as text, so both days must be written in the same form.
  const isSelected = day.iso === selectedDate;
  return (
    <div className={item} style={style} data-carousel-item data-selected={isSelected}>
      <DateTile
        qaType={isLoading ? undefined : `date-tile-${day.iso}`}
        data-weekday={day.dayName}
        dayName={day.dayName}
        shortDayName={shouldAbbreviate ? formatDate(day.iso, { format: 'weekday-short' }) : undefined}
        dayNumber={day.dayOfMonth}
        isSelected={isSelected}
        isUnavailable={!isSelected && !props.hasPossibleSlots}
        isLoading={isLoading}
        isPending={isPending}
        // The row is one stop for the Tab key; the arrow keys move in it.
        tabIndex={isSelected ? 0 : -1}
        onAction={() => onTileClick(day.iso)}
      />
    </div>
  );
}

/**
 * Takes the free width, which pushes the buttons to the far side. The zero minimum lets the label
 * get narrower than its content.
 */
const label = css({ flex: '1', minWidth: '0' });

export const DateCarouselMonthLabel = ({
  children,
  style,
}: {
  children: ReactNode;
  style?: CSSProperties;
}) => (
  <div className={label} style={style}>
    <Text as="span" font="header-xs-semibold">
      {children}
    </Text>
  </div>
);

interface NavigationProps {
  onScrollInsetStart: () => void;
  onScrollInsetEnd: () => void;
  canScrollInsetStart: boolean;
  canScrollInsetEnd: boolean;
  /**
   * Disables both buttons, whatever the two `canScroll` flags say.
   */
  isLoading?: boolean;
}

const buttons = css({ display: 'flex' });
const ARROW = { variant: 'tertiary', size: 'm', isLabelHidden: true } as const;

export const DateCarouselNavigation = ({ isLoading = false, ...props }: NavigationProps) => (
  <div className={buttons}>
    <Button
      {...ARROW}
      icon={ChevronLeftIcon}
      qaType="carousel-go-earlier"
      isDisabled={isLoading || !props.canScrollInsetStart}
      onAction={props.onScrollInsetStart}
    >
      {__('Go to earlier date')}
    </Button>
    <Button
      {...ARROW}
      icon={ChevronRightIcon}
      qaType="carousel-go-later"
      isDisabled={isLoading || !props.canScrollInsetEnd}
      onAction={props.onScrollInsetEnd}
    >
      {__('Go to later date')}
    </Button>
  </div>
);
