/*
 * Shows the dropdown in five situations: grouped actions, a single choice, links, a menu inside a
 * modal, and a menu that stands open. In each, `triggerComponent` hands the given ref and
 * properties on to a `Button`; they carry the handlers that open the menu and the element that the
 * popover is placed against. The items only describe entries, which the dropdown reads and draws
 * itself. Where a choice or an open modal has to be remembered, the example keeps it in its own
 * local state, so the examples don't affect one another.
 */
import { useState } from 'react';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { FileCsvIcon } from '#src/design-icons/FileCsvIcon.tsx';
import { FilePdfIcon } from '#src/design-icons/FilePdfIcon.tsx';
import { FolderIcon } from '#src/design-icons/FolderIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Dropdown } from './Dropdown.tsx';
import { DropdownItems } from './DropdownItems.tsx';

/**
 * Taken out of the object once, so that the items below can write the short tag.
 */
const { Inline } = DropdownItems;

/**
 * Key, title and icon of the first group. `as const` keeps each row a tuple, so destructuring in
 * the `map` gives the icon its component type instead of a union with string.
 */
const ACTIONS = [
  ['edit', 'Edit note', EditIcon],
  ['rebook', 'Rebook', RefreshIcon],
  ['reschedule', 'Reschedule', CalendarIcon],
  ['archive', 'Archive', FolderIcon],
] as const;

/**
 * Three lists make three groups, and the keys of all of them arrive at the one `onAction`. They
 * must therefore differ across the lists, not just within one. A list without a visible title gets
 * an `aria-label` to name its group, while "Export" is named by its heading.
 */
function Actions() {
  // Keys in the order of choice, with repeats kept: choosing Edit note, CSV and Edit note again
  // prints "Chosen: edit, csv, edit". While the list is empty, the output element stays in place
  // without text.
  const [chosen, setChosen] = useState<string[]>([]);
  return (
    <>
      <Dropdown
        popoverHeader="Appointment"
        onAction={(key) => setChosen([...chosen, String(key)])}
        triggerComponent={(ref, props, isOpen) => (
          <Button
            ref={ref}
            {...props}
            variant="secondary"
            suffix={<Button.IconAffix icon={isOpen ? ChevronUpIcon : ChevronDownIcon} />}
          >
            Options
          </Button>
        )}
      >
        <Dropdown.List aria-label="Appointment">
          {ACTIONS.map(([key, title, icon]) => (
            <Dropdown.Item key={key} textValue={title} isDisabled={key === 'reschedule'}>
              <Inline title={title} prefixIcon={icon} />
            </Dropdown.Item>
          ))}
        </Dropdown.List>
        <Dropdown.List title="Export">
          <Dropdown.Item key="csv" textValue="CSV">
            <Inline title="CSV" prefixIcon={FileCsvIcon} />
          </Dropdown.Item>
          <Dropdown.Item key="pdf" textValue="PDF">
            <Inline title="PDF" prefixIcon={FilePdfIcon} />
          </Dropdown.Item>
        </Dropdown.List>
        <Dropdown.List aria-label="Danger">
          <Dropdown.Item key="cancel" textValue="Cancel" color="danger">
            <Inline title="Cancel" prefixIcon={TrashIcon} />
          </Dropdown.Item>
        </Dropdown.List>
      </Dropdown>
      <Text as="output">{chosen.length ? `Chosen: ${chosen.join(', ')}` : ''}</Text>
    </>
  );
}

/**
 * A controlled single choice: the menu marks what `selectedKeys` holds, and `onSelectionChange`
 * has to store the new value for the mark to move. The items stand loose, without a list, and so
 * form one group. Choosing the marked entry again doesn't clear it, because the menu disallows an
 * empty selection in single mode.
 */
function Sorting() {
  // Starts with one key selected. A selection can by its type also be the word 'all', which as a
  // string would pass for an iterable of the keys "a", "l" and "l"; the handler stores an empty
  // list in that case.
  const [keys, setKeys] = useState<Iterable<string | number>>(['newest']);
  return (
    <Dropdown
      selectionMode="single"
      selectedKeys={keys}
      onSelectionChange={(selection) => setKeys(selection === 'all' ? [] : selection)}
      triggerComponent={(ref, props) => (
        <Button ref={ref} {...props} variant="secondary" shape="pill">
          Sort by
        </Button>
      )}
    >
      <Dropdown.Item key="newest" textValue="Newest first">
        <Inline title="Newest first" />
      </Dropdown.Item>
      <Dropdown.Item key="oldest" textValue="Oldest first">
        <Inline title="Oldest first" />
      </Dropdown.Item>
      <Dropdown.Item key="name" textValue="Name">
        <Inline title="Name" description="From A to Z" />
      </Dropdown.Item>
    </Dropdown>
  );
}

/**
 * A menu whose trigger sits within a modal, so two overlays are open at once and the menu has to
 * appear above a modal with a raised `zIndex`. The items hold plain text, which also serves the
 * search by typing, so they need no `textValue`.
 */
function InDialog() {
  // Belongs to the modal alone; the dropdown inside tracks its own open state.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Edit service
      </Button>
      <Modal title="Edit service" isOpen={isOpen} setOpen={setOpen} unsafeStyle={{ zIndex: 10_001 }}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <Dropdown
              triggerComponent={(ref, props) => (
                <Button ref={ref} {...props} variant="secondary">
                  Colour
                </Button>
              )}
            >
              <Dropdown.Item key="violet">Violet</Dropdown.Item>
              <Dropdown.Item key="amber">Amber</Dropdown.Item>
            </Dropdown>
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    </>
  );
}

/**
 * The keys name the examples. Those that need hooks are the functions above, and the ones without
 * state are written in place.
 */
export default {
  Actions,
  Sorting,
  // With `linkTo`, an item is rendered as an anchor, so choosing it navigates and no `onAction` is
  // needed here.
  Links: () => (
    <Dropdown
      triggerComponent={(ref, props) => (
        <Button ref={ref} {...props} variant="secondary">
          Go to
        </Button>
      )}
    >
      <Dropdown.Item key="buttons" textValue="Buttons" linkTo="/dev/gallery/button">
        <Inline title="Buttons" />
      </Dropdown.Item>
      <Dropdown.Item key="menus" textValue="Menus" linkTo="/dev/gallery/menu">
        <Inline title="Menus" />
      </Dropdown.Item>
    </Dropdown>
  ),
  'In a dialog': InDialog,
  // `UNSAFE_isOpen` is combined with the menu's own state by "or", so the menu shows from the
  // first render and closing can't hide it. Its own state is still closed then, which leaves
  // `autoFocus` false: the example doesn't pull the focus to itself when the page loads. The
  // popover is also non-modal. The fixed height reserves room for it.
  Open: () => (
    <div style={{ height: 420 }}>
      <Dropdown
        UNSAFE_isOpen
        triggerComponent={(ref, props) => (
          <Button ref={ref} {...props} variant="tertiary" icon={DotsThreeIcon} isLabelHidden>
            More
          </Button>
        )}
      >
        <Dropdown.Item key="edit" textValue="Edit note">
          <Inline title="Edit note" prefixIcon={EditIcon} />
        </Dropdown.Item>
      </Dropdown>
    </div>
  ),
};
