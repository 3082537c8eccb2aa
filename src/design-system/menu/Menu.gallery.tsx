/*
 * Shows menus as lists of actions, as links to pages, in the large size and with an accordion.
 * Most items share one delayed action that changes nothing, since only their look and response
 * matter here. The accordion is the one example with state, because its parent decides whether it
 * is open. The default export maps the name of an example to its component.
 */
import { useState } from 'react';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Menu } from './Menu.tsx';

const column = { maxWidth: 280 };
/**
 * Resolves after half a second, so an item's action doesn't end at once.
 */
const pause = () => new Promise<void>((resolve) => setTimeout(resolve, 500));

/**
 * The accordion reports a press and waits for the new `isExpanded`; without the state update it
 * would stay as it is. It starts open, so its children show at once.
 */
function Accordion() {
  const [isExpanded, setIsExpanded] = useState(true);
  return (
    <Menu css={{ maxWidth: '[280px]' }}>
      <Menu.ItemAccordion
        label="Sales"
        isExpanded={isExpanded}
        hasChildSelected
        onAction={() => setIsExpanded(!isExpanded)}
      >
        <Menu.Item label="Payment types" onAction={pause} />
        <Menu.Item label="Taxes" isHighlighted onAction={pause} />
      </Menu.ItemAccordion>
      <Menu.Item label="Team" isNavigable onAction={pause} />
    </Menu>
  );
}

export default {
  Items: () => (
    <Menu style={column}>
      <Menu.List>
        <Menu.Item label="Edit note" prefixIcon={EditIcon} onAction={pause} />
        <Menu.Item label="Rebook" prefixIcon={RefreshIcon} onAction={pause} data-hover />
        <Menu.Item label="Reschedule" prefixIcon={CalendarIcon} onAction={pause} isDisabled />
        <Menu.Item label="Repeats weekly" prefixIcon={RepeatIcon} onAction={pause} isSelected />
      </Menu.List>
      <Menu.List header="More" headerSlot={<Text color="neutralFaded">1</Text>}>
        <Menu.Item label="Cancel" color="danger" prefixIcon={TrashIcon} onAction={pause} />
      </Menu.List>
    </Menu>
  ),
  // These items take an address instead of an action. All three share one address, so the
  // highlight is set by hand and not worked out from the page.
  Pages: () => (
    <Menu style={column}>
      <Menu.Item label="Payment types" linkTo="/dev/gallery/menu" />
      <Menu.Item label="Service charges" isHighlighted linkTo="/dev/gallery/menu" />
      <Menu.Item label="Gift cards" linkTo="/dev/gallery/menu" />
    </Menu>
  ),
  // The slot takes free content in place of a label, here with a button inside a row that has its
  // own action. The automatic margin moves that button to the end of the row.
  Large: () => (
    <Menu size="l" style={{ maxWidth: 420 }}>
      <Menu.List hasItemDivider>
        <Menu.Item
          label="Helen Marsh"
          description="Last visit 14 March"
          prefix={<Avatar firstName="Helen" lastName="Marsh" />}
          isNavigable
          onAction={pause}
        />
        <Menu.ItemSlot onAction={pause}>
          <Text>Content of any kind</Text>
          <Button variant="secondary" size="s" css={{ marginInlineStart: 'auto' }}>
            Call
          </Button>
        </Menu.ItemSlot>
      </Menu.List>
    </Menu>
  ),
  Accordion,
};
