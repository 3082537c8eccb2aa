/*
 * Demonstrates the choice lists in working examples, most of which print their current value
 * underneath. Each choice-list example with state calls `useChoiceSelection` with a kind, hands
 * the value and a change handler to the list, and gives the same value to `Showing`, so the list
 * and the printed text can't drift apart. `Errors` holds no state: its lists get a fixed value or
 * none.
 */
import { type ReactNode, useState } from 'react';
import { ArmchairIcon } from '#src/design-icons/ArmchairIcon.tsx';
import { BarberChairIcon } from '#src/design-icons/BarberChairIcon.tsx';
import { HairDryerIcon } from '#src/design-icons/HairDryerIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { ChoiceList, type ChoiceListItemProps } from './ChoiceList.tsx';
import { ChoiceListCheckbox } from './ChoiceListCheckbox.tsx';
import { ChoiceListChip } from './ChoiceListChip.tsx';
import { ChoiceListRadio } from './ChoiceListRadio.tsx';
import { ChoiceListSwatch } from './ChoiceListSwatch.tsx';
import { ChoiceListTeamMemberTile } from './ChoiceListTeamMemberTile.tsx';
import { ChoiceListTile } from './ChoiceListTile.tsx';
import { useChoiceSelection } from './useChoiceSelection.ts';

/**
 * The zero minimum lets the column become narrower than its content, so a long row can't widen it.
 */
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  maxWidth: '[560px]',
});

/**
 * Accepts one value, several or none, because `[value].flat()` makes a flat array of each. So
 * 'chair' prints "chair", ['email', 'text'] prints "email, text", and undefined or an empty array
 * joins to nothing and prints "none".
 */
const Showing = ({ value, children }: { value?: string | string[]; children: ReactNode }) => (
  <div className={column}>
    {children}
    <Text as="output" font="body-xs-regular" color="neutralFaded">
      Value: {[value].flat().join(', ') || 'none'}
    </Text>
  </div>
);

function Checkboxes() {
  // `value` drives two things: which rows are ticked and, through `includes('email')`, whether the
  // calendar row under Email is expanded.
  const { value, onChange } = useChoiceSelection('multiple');
  return (
    <Showing value={value}>
      <ChoiceListCheckbox label="Reminders" description="Sent a day before" value={value} onChange={onChange}>
        <ChoiceListCheckbox.Nested
          isExpanded={value.includes('email')}
          triggerItem={<ChoiceListCheckbox.Item value="email" label="Email" />}
        >
          <ChoiceListCheckbox.Item value="calendar" label="Attach a calendar file" />
        </ChoiceListCheckbox.Nested>
        <ChoiceListCheckbox.Item value="text" label="Text message" description="Paid from your balance" />
      </ChoiceListCheckbox>
    </Showing>
  );
}

/**
 * Each name serves as key, value and label, so the names in one list must differ.
 */
function Radios({ label, names }: { label: string; names: string[] }) {
  const selection = useChoiceSelection('single');
  return (
    <Showing value={selection.value}>
      <ChoiceListRadio label={label} {...selection}>
        {names.map((name) => (
          <ChoiceListRadio.Item key={name} value={name} label={name} />
        ))}
      </ChoiceListRadio>
    </Showing>
  );
}

function Chips() {
  // This is the same kind as `choiceType` below, so change the two together.
  const selection = useChoiceSelection('single-optional');
  return (
    <Showing value={selection.value}>
      <ChoiceListChip label="Time of day" choiceType="single-optional" {...selection}>
        {['Morning', 'Afternoon', 'Evening'].map((name) => (
          <ChoiceListChip.Item key={name} value={name} isDisabled={name === 'Evening'}>
            {name}
          </ChoiceListChip.Item>
        ))}
      </ChoiceListChip>
    </Showing>
  );
}

/**
 * `value` is what the output line prints, while `label` is the text for the tile.
 */
const PLACES = [
  { value: 'chair', label: 'Barber chair', icon: BarberChairIcon },
  { value: 'dryer', label: 'Dryer', icon: HairDryerIcon },
  { value: 'lounge', label: 'Lounge', icon: ArmchairIcon },
];

function Tiles() {
  const selection = useChoiceSelection('single');
  // The tiles come from `options` here rather than from children, and three columns put the three
  // places in one row.
  return (
    <Showing value={selection.value}>
      <ChoiceListTile label="Resource" choiceType="single" columnCount={3} options={PLACES} {...selection} />
    </Showing>
  );
}

const TEAM = ['Amara', 'Jonas', 'Priya'];

function TeamTiles() {
  // `onSecondaryChange` takes only the changed choice, so the full list in the first argument of
  // `onChange` goes unused. `getSelectionOrder` counts from zero, which is why the badge adds 1:
  // an order of 0 shows as 1.
  const { value, onSecondaryChange, getSelectionOrder } = useChoiceSelection('multiple');
  // Three people and the loading tile make four tiles: two rows of two by default, one row at the
  // tablet setting. The `!` after `getSelectionOrder(name)` relies on the `includes` check before
  // it. The loading tile is disabled so that a placeholder can't be chosen.
  return (
    <Showing value={value}>
      <ChoiceListTile
        label="Team"
        columnCount={{ default: 2, tablet: 4 }}
        value={value}
        onChange={(_all, changed) => onSecondaryChange(changed)}
      >
        {TEAM.map((name) => (
          <ChoiceListTeamMemberTile
            key={name}
            value={name}
            label={name}
            description="Stylist"
            avatar={<ChoiceListTeamMemberTile.Avatar firstName={name} size="l" />}
            selectedLabel={
              value.includes(name) && (
                <Badge color="accent" border="none" value={getSelectionOrder(name)! + 1} />
              )
            }
          />
        ))}
        <ChoiceListTile.Item value="" aria-label="Loading" isDisabled>
          <ChoiceListTeamMemberTile.Avatar.Skeleton size="l" />
        </ChoiceListTile.Item>
      </ChoiceListTile>
    </Showing>
  );
}

function Swatches() {
  // Starts with 'indigo' chosen, so the example opens with a selection.
  const selection = useChoiceSelection('single', ['indigo']);
  return (
    <Showing value={selection.value}>
      <ChoiceListSwatch label="Color" colors={ChoiceListSwatch.customColorsWithEmptyState} {...selection} />
    </Showing>
  );
}

/**
 * Draws the same three people for every row style, so the examples differ only in the props passed
 * in. Those props are spread before `value` and `isDisabled`, so an example can't override either.
 */
function Rows({
  choiceType = 'multiple',
  ...row
}: Partial<ChoiceListItemProps> & { choiceType?: 'multiple' | 'single-optional' }) {
  const selection = useChoiceSelection(choiceType, ['Jonas']);
  // Only the 'low' variant gets a gap, '100'; the others get '0'. The function child puts
  // `labelProps` on the name and `descriptionProps` on "Stylist", which keeps the description out
  // of the row's name.
  return (
    <Showing value={selection.value}>
      <ChoiceList
        label="Team members"
        isLabelHidden
        choiceType={choiceType}
        gap={row.variant === 'low' ? '100' : '0'}
        {...selection}
      >
        {TEAM.map((name) => (
          <ChoiceList.Item key={name} {...row} value={name} isDisabled={name === 'Priya'}>
            {({ labelProps, descriptionProps }) => (
              <>
                <ListItem.Prefix leftSection={<Avatar firstName={name} />} />
                <ListItem.Content>
                  <ListItem.Content.Label {...labelProps} as="div" label={name} />
                  <ListItem.Content.Description {...descriptionProps} as="div" description="Stylist" />
                </ListItem.Content>
              </>
            )}
          </ChoiceList.Item>
        ))}
      </ChoiceList>
    </Showing>
  );
}

function SwitchAndSegments() {
  // Two independent states share one output line, which starts as "off, Add".
  const [isOn, setOn] = useState(false);
  const [kind, setKind] = useState('Add');
  return (
    <Showing value={[isOn ? 'on' : 'off', kind]}>
      <Switch label="Adjust points" isSelected={isOn} onChange={(event) => setOn(event.target.checked)} />
      <SegmentedControl aria-label="Direction" itemsDistribution="evenly" fixedWidth="280px">
        {['Add', 'Deduct'].map((name) => (
          <SegmentedControl.Item
            key={name}
            label={name}
            isSelected={kind === name}
            onAction={() => setKind(name)}
          />
        ))}
      </SegmentedControl>
    </Showing>
  );
}

export default {
  Checkboxes,
  Radios: () => <Radios label="Repeats" names={['Daily', 'Weekly', 'Monthly']} />,
  'More radios': () => <Radios label="Ends" names={['Never', 'On a date']} />,
  Chips,
  Tiles,
  'Team tiles': TeamTiles,
  Swatches,
  'Rows with checkboxes': () => <Rows variant="lower" primitivePosition="prefix" alignDividerToContent />,
  'Switch and segments': SwitchAndSegments,
  'Rows with radios': () => <Rows choiceType="single-optional" variant="low" primitiveType="radio" />,
  'Rows that add up': () => <Rows primitiveType="cumulative" />,
  'Rows without a control': () => <Rows primitiveType="none" />,
  // The lists have no `onChange`, so 'soho' stays the value. One chosen location under "Choose at
  // least two" shows the error together with a selected row.
  Errors: () => (
    <div className={column}>
      <ChoiceListRadio label="Reason" error="Choose a reason">
        <ChoiceListRadio.Item value="ill" label="Illness" />
        <ChoiceListRadio.Item value="other" label="Something else" isDisabled />
      </ChoiceListRadio>
      <ChoiceListCheckbox label="Locations" error="Choose at least two" value={['soho']}>
        <ChoiceListCheckbox.Item value="soho" label="Soho" />
        <ChoiceListCheckbox.Item value="camden" label="Camden" />
      </ChoiceListCheckbox>
    </div>
  ),
};
