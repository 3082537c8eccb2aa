/*
 * Shows a searchable dialog of checkboxes that works on a draft: ticks change local state, and the
 * caller gets them when the footer's button is pressed. The search narrows the options, and a
 * limit cuts the matches to the rows that are rendered, growing as the list asks for more. The
 * chosen ids are stored apart from both, so neither searching nor scrolling drops a choice.
 */
import { Fragment, type ReactNode, useMemo, useState } from 'react';
import { matcherOf } from '#src/core/values/foldText.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { ChoiceList } from '#src/design-system/choices/ChoiceList.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { __, n__ } from '#src/shared-ui/texts.ts';

/**
 * The number of rows added at a time: 250 matches show as 100, then 200, then all 250.
 */
const STEP = 100;
/**
 * Shares its value space with the options' ids, so no option may have this id: `toggle` would take
 * it for the row that selects everything.
 */
const ALL = 'all';

export interface FilterOption {
  id: string;
  label: string;
  description?: string;
}

interface FilterOptionsModalProps<Option> {
  title: string;
  headerDescription?: ReactNode;
  allOptionLabel: string;
  options: readonly Option[];
  selectedValues?: readonly string[];
  onApply: (ids: string[]) => void;
  onClose: () => void;
  renderItemPrefix?: (option: Option) => ReactNode;
  /**
   * Applies from the second option on; the divider above the first one starts at the row's edge.
   */
  itemDividerMarginLeft?: string;
  qaType?: string;
}

/** Selects any number from a very long list. The selection is stored by id, and may include entries out of view. */
export function FilterOptionsModal<Option extends FilterOption>({
  title,
  headerDescription,
  allOptionLabel,
  options,
  selectedValues = [],
  onApply,
  onClose,
  renderItemPrefix,
  itemDividerMarginLeft = '36px',
  qaType = 'filter-options-modal',
}: FilterOptionsModalProps<Option>) {
  const [search, setSearch] = useState('');
  const [limit, setLimit] = useState(STEP);
  // Reads the prop on mount only, so a later change of `selectedValues` doesn't overwrite the
  // draft.
  const [chosen, setChosen] = useState<ReadonlySet<string>>(() => new Set(selectedValues));

  // Compares the label only, not the description. While the caller passes the same array, ticking
  // a row or loading more doesn't filter the long list again.
  const matching = useMemo(() => {
    const matches = matcherOf(search);
    return options.filter(({ label }) => matches(label));
  }, [options, search]);
  const shown = matching.slice(0, limit);
  // The length check matters because `every` is true for an empty list, which would show the first
  // row as ticked.
  const areAllChosen = options.length > 0 && options.every(({ id }) => chosen.has(id));
  // Holds just the chosen ids that have a rendered row; the others stay in `chosen` and still
  // count in the footer.
  const ticked = shown.map(({ id }) => id).filter((id) => chosen.has(id));

  // Goes back to the first step, so that a limit raised by scrolling doesn't make the next search
  // render as many rows at once.
  function find(text: string) {
    setSearch(text);
    setLimit(STEP);
  }
  function toggle(id: string) {
    // Replaces the whole set: with 3 of 5 chosen, a press selects all 5, and the next press clears
    // them. Either way, a chosen id that isn't among the options is dropped.
    if (id === ALL) return setChosen(new Set(areAllChosen ? [] : options.map((option) => option.id)));
    // Changes a copy, because React skips the render when it gets the same set again.
    const next = new Set(chosen);
    // `delete` returns false if the id wasn't in the set, and only then is it added.
    if (!next.delete(id)) next.add(id);
    setChosen(next);
  }
  // Hands over the draft before closing. Dismissing the dialog calls `onClose` alone, which
  // discards the draft. The ids come in the order in which they were added to the set, not
  // necessarily that of the list.
  function apply() {
    onApply([...chosen]);
    onClose();
  }

  return (
    <Modal
      isOpen
      title={title}
      size="wide"
      compactHeader
      mobileHeight="high"
      qaType={qaType}
      onClose={onClose}
    >
      <Modal.Header qaType={`${qaType}-header`} description={headerDescription} />
      <Modal.Body css={{ tablet: { flexBasis: '[550px]' } }}>
        <Modal.Body.StickySection>
          <ListSearch label={__('Search')} value={search} onChange={find} />
        </Modal.Body.StickySection>
        <Modal.Body.Section>
          <InfiniteScrollList hasMore={limit < matching.length} loadMore={() => setLimit(limit + STEP)}>
            <ChoiceList
              name="filter-options"
              label={title}
              isLabelHidden
              value={areAllChosen ? [ALL, ...ticked] : ticked}
              onChange={(_all: string[], changed: string) => toggle(changed)}
            >
              {!search && (
                <ChoiceList.Item value={ALL} qaType="filter-option-all" primitivePosition="prefix">
                  <ListItem.Content>
                    <ListItem.Row>
                      <Text font="body-s-semibold">{allOptionLabel}</Text>
                      <Badge emphasis="low" value={options.length} />
                    </ListItem.Row>
                  </ListItem.Content>
                </ChoiceList.Item>
              )}
              {shown.map((option, index) => (
                <Fragment key={option.id}>
                  {(index > 0 || !search) && (
                    <Divider
                      style={{ width: 'auto', marginInlineStart: index ? itemDividerMarginLeft : 0 }}
                    />
                  )}
                  <ChoiceList.Item
                    value={option.id}
                    qaType={`filter-option-${option.id}`}
                    primitivePosition="prefix"
                  >
                    <ListItem.Prefix leftSection={renderItemPrefix?.(option)} />
                    <ListItem.Content>
                      <Text font="body-s-medium" overflow="break">
                        {option.label}
                      </Text>
                      {option.description && (
                        <Text font="body-xs-regular" color="neutralFaded" lineLimit={1}>
                          {option.description}
                        </Text>
                      )}
                    </ListItem.Content>
                  </ChoiceList.Item>
                </Fragment>
              ))}
            </ChoiceList>
            {search && !shown.length && (
              <EmptyState about="notFound" isWhole header={__('No results found')} />
            )}
          </InfiniteScrollList>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer css={{ alignItems: 'center' }}>
        <Text as="output">{n__('%{count} selected', '%{count} selected', chosen.size)}</Text>
        <Button size="l" qaType={`${qaType}-apply`} onAction={apply}>
          {__('Apply')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}
