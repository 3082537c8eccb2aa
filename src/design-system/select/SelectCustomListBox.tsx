/*
 * Renders the collection of a select's state as a list box. Top-level nodes are either sections,
 * which render their own items, or single options; both end in `SelectCustomOption`. There the
 * selection is read from the state and passed down by `SelectItemContext`, which the checkmark and
 * any custom content of the option can read. The state itself is never changed here, only handed
 * on to the list box parts.
 */
import { type ReactNode, use, useMemo } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { AutocompleteItemContent } from '#src/design-system/autocomplete/AutocompleteItemContent.tsx';
import {
  ListBox,
  type ListBoxProps,
  type ListItemProps,
  type ListNode,
  type ListOptionProps,
} from '#src/design-system/list-box/ListBox.tsx';
import { type SelectionIndicator, SelectItemContext } from './SelectContext.ts';

export interface SelectItemProps extends ListItemProps {
  /** Shown in the list and, once selected, in the box. */
  title?: ReactNode;
  description?: ReactNode;
  prefix?: ReactNode;
  prefixIcon?: DesignIconComponent;
  /**
   * Has an effect only with the "checkmark" indicator; with "highlight", the selected option is
   * the highlighted one.
   */
  isHighlighted?: boolean;
  /** Instead of a title: a text, or custom content, for which the box shows `textValue`. */
  children?: ReactNode;
}

interface Indicated {
  selectionIndicator?: SelectionIndicator;
}

export function SelectCustomListBox({
  selectionIndicator,
  ...list
}: Omit<ListBoxProps, 'children'> & Indicated) {
  // `selectionIndicator` may still be undefined here; its default is set in `SelectCustomOption`,
  // where the options with and without a section meet.
  const shared = { state: list.state, selectionIndicator };
  return (
    <ListBox {...list}>
      {[...list.state.collection].map((node) =>
        node.type === 'section' ? (
          <SelectCustomSection key={node.key} section={node} {...shared} />
        ) : (
          <SelectCustomOption key={node.key} item={node} {...shared} />
        ),
      )}
    </ListBox>
  );
}

type SectionProps = Pick<ListOptionProps, 'state'> & Indicated & { section: ListNode };

function SelectCustomSection({ section, ...shared }: SectionProps) {
  return (
    <ListBox.Section section={section}>
      {(item) => <SelectCustomOption key={item.key} item={item} {...shared} />}
    </ListBox.Section>
  );
}

export function SelectCustomOption({
  selectionIndicator = 'checkmark',
  ...option
}: ListOptionProps & Indicated) {
  const { item, state } = option;
  const isSelected = state.selectionManager.isSelected(item.key);
  // Keeps the same object until one of the two values changes, so that consumers of the context
  // don't render again each time the list does.
  const context = useMemo(() => ({ isSelected, selectionIndicator }), [isSelected, selectionIndicator]);
  const { title, description, prefix, prefixIcon, isHighlighted } = item.props as SelectItemProps;
  // Distinguishes custom content from plain text. `<Select.Item key="any">Anyone</Select.Item>`
  // has a string as `rendered` and gets the standard layout; an element as child, without a title,
  // is shown as it is. With a `title`, the standard layout is used even if that title is an
  // element.
  const hasOwnContent = title === undefined && typeof item.rendered === 'object';
  return (
    <SelectItemContext value={context}>
      <ListBox.Option
        {...option}
        isHighlighted={selectionIndicator === 'highlight' ? isSelected : isHighlighted}
      >
        {hasOwnContent ? (
          item.rendered
        ) : (
          <AutocompleteItemContent
            title={item.rendered}
            description={description}
            prefix={prefix}
            prefixIcon={prefixIcon}
          />
        )}
        <Checkmark />
      </ListBox.Option>
    </SelectItemContext>
  );
}

/**
 * Stands beside both standard and custom content, so an option with its own content needs no mark
 * of its own. The automatic margin takes up the free space of a flex row and so moves the mark to
 * its end.
 */
function Checkmark() {
  const { isSelected, selectionIndicator } = use(SelectItemContext);
  return (
    isSelected &&
    selectionIndicator === 'checkmark' && <CheckIcon color="accent" css={{ marginInlineStart: 'auto' }} />
  );
}
