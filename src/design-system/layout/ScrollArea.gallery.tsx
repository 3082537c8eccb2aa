/*
 * Shows ScrollArea scrolling down through names and sideways through hours, with a tabIndex that
 * lets the keyboard reach the area.
 */
import { Text } from '#src/design-system/text/Text.tsx';
import { ScrollArea } from './ScrollArea.tsx';

/**
 * Padding to five characters lines up the hours: 7 gives "7:00" and then "07:00".
 */
const hours = Array.from({ length: 24 }, (_, hour) => (
  <Text key={hour} noWrap tabularDigits css={{ padding: '100' }}>
    {`${hour}:00`.padStart(5, '0')}
  </Text>
));
/**
 * Even positions get the long name, to show the ellipsis in the narrow box.
 */
const clients = Array.from({ length: 8 }, (_, index) => (
  <Text key={index} overflow="ellipsis" css={{ padding: '100' }}>
    {index % 2 ? 'Aisha Khan' : 'Maximiliane Freifrau von Hohenstein'}
  </Text>
));
const frame = { border: '1px solid var(--color-border-neutral-faded)', borderRadius: 'l' } as const;

export default {
  Vertical: () => (
    <ScrollArea tabIndex={0} css={{ ...frame, height: '[160px]', width: '[160px]' }}>
      {clients}
    </ScrollArea>
  ),
  'Horizontal without a scroll bar': () => (
    <ScrollArea tabIndex={0} direction="horizontal" hideScrollbar css={frame}>
      {hours}
    </ScrollArea>
  ),
};
