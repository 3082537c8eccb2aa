/*
 * Shows list rows in their variants, with sample clients and a sample service. Most examples get
 * their rows from one helper, which draws the same three clients with the options it is given. The
 * example with a button keeps state instead, to show which handler ran last. The default export
 * maps the name of an example to the component that draws it.
 */
import { useState } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { ClockFilledIcon } from '#src/design-icons/ClockFilledIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ListItem, type ListItemProps } from './ListItem.tsx';

const column = { maxWidth: 420 };
/**
 * Resolves after 500 ms and never rejects, so an action takes a noticeable time.
 */
const pause = () => new Promise<void>((resolve) => setTimeout(resolve, 500));

/**
 * The first names serve as React keys, so they must differ. `as const` keeps the rows as tuples,
 * which gives the destructured parts their own types.
 */
const CLIENTS = [
  ['Helen', 'Marsh', 'Last visit 14 March'],
  ['Elif', 'Kaya', 'A second line that is too long for its row and goes on below'],
  ['Joana', 'Costa', 'Last visit 2 March'],
] as const;

/**
 * `options` is spread last, so it can replace `onAction`. Two calls may share one "ul", as in "Low
 * and medium": each returns its own array, so equal keys don't clash.
 */
const rows = (options: ListItemProps) =>
  CLIENTS.map(([firstName, lastName, visit]) => (
    <ListItem as="li" key={firstName} onAction={pause} {...options}>
      <ListItem.Prefix leftSection={<Avatar firstName={firstName} lastName={lastName} />} />
      <ListItem.Content>
        <ListItem.Content.Label label={`${firstName} ${lastName}`} />
        <ListItem.Content.Description description={visit} />
      </ListItem.Content>
      <ListItem.Suffix rightSection={<ChevronRightIcon size="s" color="neutralFaded" />} />
    </ListItem>
  ));

/**
 * The row and the button inside it both have an action and write to the same state. Pressing
 * "More" should therefore leave "button" in the output, not "row".
 */
function WithButtons() {
  const [pressed, setPressed] = useState('nothing yet');
  return (
    <div style={column}>
      <ListItem variant="lower" onAction={() => setPressed('row')}>
        <ListItem.Content>
          <ListItem.Content.Label label="Balayage" />
          <ListItem.Row leftSection={<ClockFilledIcon size="s" />} rightSection={<Text>£120</Text>}>
            <ListItem.Content.Description description="2 h 30 min" />
          </ListItem.Row>
        </ListItem.Content>
        <ListItem.Suffix
          rightSection={
            <Button
              variant="tertiary"
              icon={DotsThreeIcon}
              isLabelHidden
              onAction={() => setPressed('button')}
            >
              More
            </Button>
          }
        />
        <ListItem.Footer>
          <Tag>Patch test needed</Tag>
        </ListItem.Footer>
      </ListItem>
      <Text as="output">Pressed: {pressed}</Text>
    </div>
  );
}

export default {
  Lower: () => <ul style={column}>{rows({ variant: 'lower', alignDividerToContent: true })}</ul>,
  // With no options, the rows fall back to the "lowest" variant, which is the default.
  Lowest: () => <ul style={column}>{rows({})}</ul>,
  'Low and medium': () => (
    <ul style={{ ...column, display: 'grid', gap: 16 }}>
      {rows({ variant: 'low' })}
      {rows({ variant: 'medium' })}
    </ul>
  ),
  // The action is passed as well, since a row without one has nothing to turn off.
  Disabled: () => (
    <ul style={column}>
      <ListItem as="li" variant="lower" isDisabled onAction={pause}>
        <ListItem.Content>
          <ListItem.Content.Label label="Grace Mbeki" />
        </ListItem.Content>
        <ListItem.Suffix rightSection={<CheckIcon color="accent" />} />
      </ListItem>
    </ul>
  ),
  'With a button and a footer': WithButtons,
};
