/*
 * Shows a row of five days in both sizes, and single tiles that are loading, pending or disabled.
 * The row keeps the chosen day's name in state and pressing a tile replaces it, so one tile is
 * selected at a time.
 */
import { useState } from 'react';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DateTile } from './DateTile.tsx';

const DAYS = ['Thursday', 'Friday', 'Saturday', 'Sunday', 'Monday'];

/**
 * Without a size, the tiles get `undefined` and fall back to their default, medium.
 */
function Days({ size }: { size?: 'small' }) {
  const [chosen, setChosen] = useState('Thursday');
  return (
    <Flex gap="100" wrap="wrap">
      {DAYS.map((day, index) => (
        <DateTile
          key={day}
          size={size}
          dayName={day}
          shortDayName={day.slice(0, 3)}
          dayNumber={19 + index}
          isSelected={day === chosen}
          isUnavailable={day === 'Sunday'}
          hasDeal={day === 'Monday'}
          onAction={() => setChosen(day)}
        />
      ))}
    </Flex>
  );
}

export default {
  'A day to choose': () => <Days />,
  Small: () => <Days size="small" />,
  'Loading, pending, disabled': () => (
    <Flex gap="100">
      <DateTile dayName="Tue" dayNumber={24} isLoading />
      <DateTile dayName="Wed" dayNumber={25} isPending />
      <DateTile dayName="Thu" dayNumber={26} isDisabled />
    </Flex>
  ),
};
