/*
 * Lets someone choose which groupings, columns, date pickers, filters and charts a report offers,
 * and in what order. The panel holds a draft of all sections; each SectionEditor shows one of them
 * and hands back a complete new section on every change. Nothing reaches the report until the
 * button is pressed. Then the choices are sent first, whatever was hidden is taken out of the
 * report's filters and address, and the modal closes.
 */
import { useState } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Collapsible } from '#src/design-system/collapsible/Collapsible.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SortableArea } from '#src/design-system/sortable/SortableArea.tsx';
import { DragHandle, SortableItem } from '#src/design-system/sortable/SortableItem.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { __ } from '#src/reports/texts.ts';
import { REPORT_CUSTOMISATION_SECTION as SECTION } from '#src/reports/wire.ts';
import { type CustomisedSection, getSectionAvailabilityLabel, type SectionChoice } from './customisation.ts';
import { writeReportParams } from './reportAddress.ts';
import { useReportContext } from './ReportContext.tsx';
import { useReportFilters } from './reportFilters.tsx';

/**
 * The order here is the order in the modal and in the choices sent. "as const" keeps the keys
 * literal, so SectionKey follows from this list.
 */
const SECTIONS = [
  { key: SECTION.GROUPING, title: () => __('Grouping'), isNeeded: true },
  { key: SECTION.COLUMNS, title: () => __('Columns'), isNeeded: true },
  { key: SECTION.DATE_PICKER, title: () => __('Date picker'), isNeeded: true },
  { key: SECTION.DEFAULT_FILTERS, title: () => __('Default filters'), isNeeded: false },
  { key: SECTION.CHART, title: () => __('Chart'), isNeeded: false },
] as const;
type SectionKey = (typeof SECTIONS)[number]['key'];

/**
 * Stands in for a section the draft lacks: its row is disabled, and it's sent with two empty
 * lists.
 */
const NOTHING: CustomisedSection = { shownItems: [], hiddenItems: [] };
const line = css({ display: 'flex', alignItems: 'center', gap: '50', minHeight: '550' });

interface SectionEditorProps {
  title: string;
  section: CustomisedSection;
  /** At least one entry has to stay visible. */
  isNeeded: boolean;
  /**
   * Read only when the editor mounts; afterwards the editor keeps its own open state.
   */
  startsOpen: boolean;
  onChange: (section: CustomisedSection) => void;
}

/** Visible entries come first, in the report's order. */
function SectionEditor({ title, section, isNeeded, startsOpen, onChange }: SectionEditorProps) {
  const [isExpanded, setIsExpanded] = useState(startsOpen);
  const { shownItems, hiddenItems } = section;
  const items = [...shownItems, ...hiddenItems];
  // The assertion holds for ids taken from this section's own items, so pass no others.
  const itemOf = (id: string) => items.find((item) => item.id === id)!;
  const without = (list: typeof items, id: string) => list.filter((item) => item.id !== id);
  // Moves one entry between the lists, so that it's never in both. A newly shown entry goes last
  // among the shown, a newly hidden one first among the hidden: with a, b shown and c hidden,
  // hiding a gives b and a, c; showing c instead gives a, b, c and nothing hidden.
  const show = (id: string, isShown: boolean) =>
    onChange({
      shownItems: isShown ? [...shownItems, itemOf(id)] : without([...shownItems], id),
      hiddenItems: isShown ? without([...hiddenItems], id) : [itemOf(id), ...hiddenItems],
    });

  const row = (
    <ListItem
      variant="lower"
      noBorder
      isDisabled={!items.length}
      aria-expanded={isExpanded}
      aria-label={title}
      onAction={() => setIsExpanded(!isExpanded)}
    >
      <ListItem.Content>
        <ListItem.Content.Label as="div" label={title} />
        <ListItem.Content.Description as="div" description={getSectionAvailabilityLabel(section)} />
      </ListItem.Content>
      <ListItem.Suffix rightSection={isExpanded ? <ChevronUpIcon /> : <ChevronDownIcon />} />
    </ListItem>
  );
  return (
    <Collapsible isExpanded={isExpanded} triggerComponent={row} css={{ paddingBlockEnd: '200' }}>
      <SortableArea
        layout="list"
        ids={shownItems.map(({ id }) => id)}
        getLabel={(id) => itemOf(id).title}
        onReorder={(ids) => onChange({ ...section, shownItems: ids.map(itemOf) })}
      >
        {items.map(({ id, title: name }) => {
          // Only shown entries can be dragged, matching the ids given to SortableArea, so a
          // reorder never touches the hidden list.
          const isShown = shownItems.some((item) => item.id === id);
          return (
            <SortableItem key={id} id={id} isDraggable={isShown} className={line}>
              <DragHandle name={name} />
              <Checkbox
                label={name}
                isChecked={isShown}
                isDisabled={isNeeded && isShown && shownItems.length === 1}
                onChange={() => show(id, !isShown)}
              />
            </SortableItem>
          );
        })}
      </SortableArea>
    </Collapsible>
  );
}

export default function CustomisationPanel({ onClose }: { onClose: () => void }) {
  const { customisation, config, params, keepsChanges, customiseReport } = useReportContext();
  const { resetFilters } = useReportFilters();
  // The context's value is only the starting point; later changes to it don't reach an open draft.
  const [draft, setDraft] = useState(customisation);

  /** A hidden filter must no longer affect the report. */
  function leaveWhatIsHidden() {
    // config and params are those of the render in which the button was pressed, so the
    // comparisons below use the date column and grouping from before the new choices were sent.
    const usualDate = config?.dateFilterConfig?.dateRangeFilterColumn ?? '';
    const hidden = (key: SectionKey) => draft[key]?.hiddenItems.map(({ id }) => id) ?? [];
    const filters = hidden(SECTION.DEFAULT_FILTERS);
    if (filters.length) resetFilters(filters);
    // A date column in the address wins over the report's usual one. If the one in use was hidden,
    // the first shown entry takes over: with "created" in use and hidden, and "paid", "due" shown,
    // the address gets "paid".
    if (hidden(SECTION.DATE_PICKER).includes(params.dateColumn || usualDate))
      writeReportParams({ dateColumn: draft[SECTION.DATE_PICKER]?.shownItems[0]?.id });
    if (hidden(SECTION.GROUPING).includes(config?.groupBy ?? ''))
      writeReportParams({ groupBy: draft[SECTION.GROUPING]?.shownItems[0]?.id });
  }

  async function apply() {
    // Every section is sent, changed or not, and reduced to ids in their current order.
    const choices = SECTIONS.map(({ key }): SectionChoice => {
      const { shownItems, hiddenItems } = draft[key] ?? NOTHING;
      return {
        section: key,
        shownItems: shownItems.map(({ id }) => id),
        hiddenItems: hiddenItems.map(({ id }) => id),
      };
    });
    // Awaited before the rest: if it rejects, filters and address stay as they were and the modal
    // isn't closed.
    await customiseReport(choices);
    leaveWhatIsHidden();
    onClose();
  }

  return (
    <Modal isOpen title={__('Customize report')} onClose={onClose}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          {SECTIONS.map(({ key, title, isNeeded }) => (
            <SectionEditor
              key={key}
              title={title()}
              isNeeded={isNeeded}
              startsOpen={key === SECTION.COLUMNS}
              section={draft[key] ?? NOTHING}
              onChange={(section) => setDraft({ ...draft, [key]: section })}
            />
          ))}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button size="l" onAction={apply}>
          {keepsChanges ? __('Save') : __('Apply')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}
