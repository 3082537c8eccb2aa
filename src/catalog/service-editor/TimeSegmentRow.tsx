/*
 * Draws one row for a part of a service's time, with a field for its type, one for its length and
 * a menu to move or remove it. The row holds no state: each choice is passed to a callback, and
 * the parent sends back new props. The main part is treated differently, as its type is fixed and
 * it can't be removed.
 */
import { durationOptionsWith } from '#src/catalog/shared/durationOptions.ts';
import { __ } from '#src/catalog/texts.ts';
import { TIME_SEGMENT_TYPE, type TimeSegmentType } from '#src/catalog/wire.ts';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { GridLayout, gridLayoutItemClasses } from '#src/design-system/layout/GridLayout.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { getTimeSegmentKinds } from './timeSegmentKinds.ts';

// The last column is as wide as the button, because a twelfth of the width would be too narrow for it.
const restColumns = css({ '&&': { gridTemplateColumns: '[repeat(11, minmax(0, 1fr)) auto]' } });
/**
 * Makes up for the space below the field, so that the button lines up with it.
 */
const besideField = css({ marginBlockEnd: '100' });

interface TimeSegmentRowProps {
  type: TimeSegmentType;
  /** In seconds. */
  duration: number;
  /**
   * Only the row at 0 shows its labels; in later rows they are hidden, so the rows read like a
   * table.
   */
  index: number;
  isMain: boolean;
  isFirst: boolean;
  isLast: boolean;
  /**
   * Locks the length only; the type is locked by isMain.
   */
  isDurationDisabled?: boolean;
  onTypeChange: (type: TimeSegmentType) => void;
  onDurationChange: (seconds: number) => void;
  onMoveUp: () => void;
  onMoveDown: () => void;
  onRemove: () => void;
}

/** One part of a service's time: its type, its length and its position. */
export function TimeSegmentRow(props: TimeSegmentRowProps) {
  const { type, duration, index, isMain, isDurationDisabled, onTypeChange, onDurationChange } = props;
  // A main part with no others can be neither moved nor removed, so the menu is left out and the
  // duration takes all 12 columns instead of 11.
  const standsAlone = isMain && props.isFirst && props.isLast;
  // Select values are text, so a duration of 900 goes in as '900' and is turned back into a number
  // before it is reported. The menu is aligned to the end because the first row has a label above
  // its field.
  return (
    // As far apart as the fields for the price, so that both rows line up.
    <GridLayout columnGap={16}>
      <div className={gridLayoutItemClasses({ colspan: 6, colspanMobile: 6 })}>
        <Select
          label={__('Duration type')}
          isLabelHidden={index > 0}
          qaType="segment-type"
          disabled={isMain}
          value={type}
          onChange={(event) => onTypeChange(event.target.value as TimeSegmentType)}
        >
          {getTimeSegmentKinds().map((kind) => (
            <Select.Option key={kind.type} value={kind.type}>
              {isMain && kind.type === TIME_SEGMENT_TYPE.ServicingTime ? __('Servicing time') : kind.title}
            </Select.Option>
          ))}
        </Select>
      </div>
      <div className={gridLayoutItemClasses({ colspan: 6, colspanMobile: 6 })}>
        <GridLayout className={restColumns} columnGap={4}>
          <div className={gridLayoutItemClasses({ colspan: standsAlone ? 12 : 11 })}>
            <Select
              label={__('Duration')}
              isLabelHidden={index > 0}
              qaType="segment-duration"
              disabled={isDurationDisabled}
              value={String(duration)}
              onChange={(event) => onDurationChange(Number(event.target.value))}
            >
              {durationOptionsWith(duration).map(({ value, text }) => (
                <Select.Option key={value} value={String(value)}>
                  {text}
                </Select.Option>
              ))}
            </Select>
          </div>
          {!standsAlone && (
            <div className={gridLayoutItemClasses({ colspan: 1, alignSelf: 'end' })}>
              <SegmentMenu {...props} />
            </div>
          )}
        </GridLayout>
      </div>
    </GridLayout>
  );
}

/**
 * Receives all props of the row, but uses just its position and the callbacks.
 */
function SegmentMenu({ isMain, isFirst, isLast, onMoveUp, onMoveDown, onRemove }: TimeSegmentRowProps) {
  // The keys double as the keys of the menu items, which is how the chosen item finds its
  // callback. A new item needs an entry here as well.
  const actions = { up: onMoveUp, down: onMoveDown, remove: onRemove };
  const item = (key: keyof typeof actions, title: string, isDisabled: boolean) => (
    <Dropdown.Item
      key={key}
      textValue={title}
      isDisabled={isDisabled}
      color={key === 'remove' ? 'danger' : undefined}
    >
      <DropdownItems.Inline title={title} />
    </Dropdown.Item>
  );
  // Actions that don't apply stay visible but disabled: moving up in the first row, moving down in
  // the last, and removing the main part. In the middle of three rows, an extra part has all three
  // available.
  return (
    <Dropdown
      display="flex"
      className={besideField}
      placement="bottom end"
      onAction={(key) => actions[key as keyof typeof actions]()}
      triggerComponent={(ref, props) => (
        <Button ref={ref} {...props} variant="tertiary" icon={DotsThreeIcon} isCompact isLabelHidden>
          {__('More')}
        </Button>
      )}
    >
      <Dropdown.List aria-label={__('Order')}>
        {item('up', __('Move up'), isFirst)}
        {item('down', __('Move down'), isLast)}
      </Dropdown.List>
      <Dropdown.List aria-label={__('Remove')}>{item('remove', __('Remove'), isMain)}</Dropdown.List>
    </Dropdown>
  );
}
