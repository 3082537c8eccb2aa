/*
 * Shows Stack as a list in both directions, and as a plain div, where the dividers sit directly
 * between the names instead of becoming list items.
 */
import { Text } from '#src/design-system/text/Text.tsx';
import { Divider } from './Divider.tsx';
import { Stack } from './Stack.tsx';

const team = ['Maya Ortiz', 'Tom Reed', 'Aisha Khan'].map((name) => <Text key={name}>{name}</Text>);

export default {
  'A list': () => <Stack gap="100">{team}</Stack>,
  Horizontal: () => (
    <Stack direction="horizontal" gap={{ default: '100', laptop: '300' }}>
      {team}
    </Stack>
  ),
  'Not a list, with lines between': () => (
    <Stack as="div" display="flex" gap="150">
      {team[0]}
      <Divider />
      {team[1]}
      <Divider />
      {team[2]}
    </Stack>
  ),
};
