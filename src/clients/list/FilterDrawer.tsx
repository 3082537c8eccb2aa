/*
 * Draws the sections of the client filter drawer, each with a badge for what is chosen and a way
 * to clear it. Group, blocked state and gender allow one choice and share a menu, while tags and
 * segments hold lists of ids and have their own editors. Every section reads its value from the
 * form state passed in and writes changes back to it. An empty text or an empty list means that
 * the filter isn't set.
 */
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { TagsEditor } from '#src/clients/tags/TagsEditor.tsx';
import { __ } from '#src/clients/texts.ts';
import { GenderIntersexIcon } from '#src/design-icons/GenderIntersexIcon.tsx';
import { ListNumberedIcon } from '#src/design-icons/ListNumberedIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { FiltersAccordionItem } from '#src/shared-ui/filters-drawer/FiltersAccordionItem.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import {
  BLOCKED_FILTER_OPTIONS,
  CLIENT_GROUP_OPTIONS,
  type ClientListFilters,
  type FilterOptions,
  GENDER_FILTER_OPTIONS,
} from './clientListFilters.tsx';
import { useSegmentChoices } from './useSegmentChoices.ts';

/**
 * The part that differs with the form's state; what a section looks like is fixed by the component
 * that wraps OneOf.
 */
interface SectionProps {
  value: string;
  onValueChange: (value: string) => void;
  isFirstElement?: boolean;
}

interface SectionLook {
  label: string;
  icon: DesignIconComponent;
  /** The prefix of the test ids. */
  name: string;
  options: FilterOptions;
}

/**
 * At most one option can be chosen, so the badge is '1' or, for an empty value, nothing. The
 * option with the empty value gets "all" in its test id, as in "gender-all". The remaining props,
 * such as label and icon, go to the accordion item unchanged.
 */
const OneOf = ({ name, options, value, onValueChange, ...row }: SectionProps & SectionLook) => (
  <FiltersAccordionItem
    {...row}
    qaType={`${name}-filter`}
    badgeContent={value && '1'}
    onClearAction={() => onValueChange('')}
  >
    <Menu>
      {options.map((option) => (
        <Menu.Item
          key={option.value}
          size="l"
          qaType={`${name}-${option.value || 'all'}`}
          label={option.label()}
          isSelected={option.value === value}
          onAction={() => onValueChange(option.value)}
        />
      ))}
    </Menu>
  </FiltersAccordionItem>
);

const ClientGroupFilter = (props: SectionProps) => (
  <OneOf
    {...props}
    label={__('Client group')}
    icon={ListNumberedIcon}
    name="client-group"
    options={CLIENT_GROUP_OPTIONS}
  />
);
const BlockedClientsFilter = (props: SectionProps) => (
  <OneOf
    {...props}
    label={__('Blocked clients')}
    icon={ProhibitIcon}
    name="blocked-clients"
    options={BLOCKED_FILTER_OPTIONS}
  />
);
const GenderFilter = (props: SectionProps) => (
  <OneOf
    {...props}
    label={__('Gender')}
    icon={GenderIntersexIcon}
    name="gender"
    options={GENDER_FILTER_OPTIONS}
  />
);

/**
 * Without segments the placeholder stands in, and it also gets the failure and the retry. An empty
 * list is not the same as no list: it leads to a checkbox list without items.
 */
function SegmentChoices({ value, onChange }: { value: string[]; onChange: (ids: string[]) => void }) {
  const { segments, hasFailed, retry } = useSegmentChoices();
  if (!segments) return <Waiting error={hasFailed} retry={retry} />;
  return (
    <ChoiceListCheckbox
      label={__('Client segments')}
      isLabelHidden
      value={value}
      onChange={(ids) => onChange(ids)}
    >
      {segments.map(({ id, name, description }) => (
        <ChoiceListCheckbox.Item key={id} value={id} label={name} description={description} />
      ))}
    </ChoiceListCheckbox>
  );
}

/** The contents of the filter drawer. Nothing changes until "Apply" is pressed. */
export default function FilterDrawer({
  form: { values, setFieldValue },
}: {
  form: FormState<ClientListFilters>;
}) {
  // Connects one single-choice key to the form. A missing value becomes '', which selects the
  // "all" option. Converting to text also lets a boolean true match the option value 'true'.
  const bound = (key: 'customerType' | 'blocked' | 'genders') => ({
    value: String(values[key] ?? ''),
    onValueChange: (value: string) => void setFieldValue(key, value),
  });
  // The two id lists are changed differently. TagsEditor hands over a function that is applied to
  // the current tag ids, whereas SegmentChoices hands over the complete new list. Both are cleared
  // by writing an empty list, and their badges show how many ids are chosen.
  return (
    <FiltersDrawer.Section>
      <ClientGroupFilter isFirstElement {...bound('customerType')} />
      <BlockedClientsFilter {...bound('blocked')} />
      <GenderFilter {...bound('genders')} />
      <FiltersAccordionItem
        label={__('Tags')}
        icon={TagIcon}
        qaType="tags-filter"
        badgeContent={values.tagIds.length}
        onClearAction={() => void setFieldValue('tagIds', [])}
      >
        <TagsEditor
          value={values.tagIds}
          onChange={(update) => void setFieldValue('tagIds', update(values.tagIds))}
        />
      </FiltersAccordionItem>
      <FiltersAccordionItem
        label={__('Client segments')}
        icon={UsersIcon}
        qaType="segments-filter"
        badgeContent={values.segmentIds.length}
        onClearAction={() => void setFieldValue('segmentIds', [])}
      >
        <SegmentChoices value={values.segmentIds} onChange={(ids) => void setFieldValue('segmentIds', ids)} />
      </FiltersAccordionItem>
    </FiltersDrawer.Section>
  );
}
