/*
 * Offers the kinds of extra time in a dropdown and hands the chosen kind to `onAdd`. The list
 * comes from `getTimeSegmentKinds` on each render, and the component keeps no state of its own.
 */
import { getTimeSegmentKinds } from '#src/catalog/service-editor/timeSegmentKinds.ts';
import { __ } from '#src/catalog/texts.ts';
import type { TimeSegmentType } from '#src/catalog/wire.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * The texts below add no width of their own because of `contain: inline-size`, so this minimum is
 * what gives them room.
 */
const MENU_WIDTH = 416;

// Long texts wrap instead of making the menu wider.
const texts = css({ flex: '1', contain: 'inline-size', whiteSpace: 'normal' });

interface AddExtraTimeMenuProps {
  /**
   * Gets the key of the chosen item. The cast to `TimeSegmentType` holds as long as each item's
   * key is the `type` of its kind.
   */
  onAdd: (type: TimeSegmentType) => void;
  /** Keeps the menu open. */
  isOpen?: boolean;
}

export function AddExtraTimeMenu({ onAdd, isOpen }: AddExtraTimeMenuProps) {
  return (
    <Dropdown
      qaType="add-enhanced-extra-time-dropdown"
      minWidth={MENU_WIDTH}
      UNSAFE_isOpen={isOpen}
      onAction={(type) => onAdd(type as TimeSegmentType)}
      triggerComponent={(ref, props) => (
        <Button
          ref={ref}
          {...props}
          variant="secondary"
          shape="pill"
          icon={PlusIcon}
          iconPosition="left"
          qaType="add-enhanced-extra-time"
        >
          {__('Add extra time')}
        </Button>
      )}
    >
      {getTimeSegmentKinds().map(({ type, qaType, title, description }) => (
        <Dropdown.Item key={type} textValue={title} qaType={qaType}>
          <div className={texts}>
            <Text font="body-s-medium">{title}</Text>
            <Text font="body-xs-regular" color="neutralFaded">
              {description}
            </Text>
          </div>
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
