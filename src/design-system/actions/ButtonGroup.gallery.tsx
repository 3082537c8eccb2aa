/*
 * Shows button groups, full-width buttons, compact icon buttons and floating bars as named
 * examples. Each example is a function that returns its elements when called, and the icon
 * examples share one list of actions.
 */
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Button } from './Button.tsx';
import { ButtonGroup } from './ButtonGroup.tsx';
import { FloatingButtons } from './FloatingButtons.tsx';
import { InfoIconButton } from './InfoIconButton.tsx';

/**
 * The const assertion keeps each entry a pair of label and icon; otherwise both would get the
 * union of the two types when unpacked. The labels also serve as keys, so they must differ.
 */
const ACTIONS = [
  ['Edit', EditIcon],
  ['Copy', CopyIcon],
  ['Delete', TrashIcon],
] as const;

/**
 * The two full-width buttons have the same long label in a narrow column, so one shows wrapping
 * and the other the dots. The compact icons are tertiary because buttonLook ignores isCompact on a
 * primary button.
 */
export default {
  'Beside each other': () => (
    <ButtonGroup>
      <Button>Save changes</Button>
      <Button variant="secondary">Save as draft</Button>
      <Button variant="tertiary">Cancel</Button>
    </ButtonGroup>
  ),
  'Full width': () => (
    <Flex direction="vertical" gap="100" css={{ maxWidth: '[320px]' }}>
      <Button isFull size="l">
        Confirm appointment and send the client a reminder
      </Button>
      <Button isFull size="l" variant="secondary" hasEllipsis>
        Confirm appointment and send the client a reminder
      </Button>
    </Flex>
  ),
  'Compact icons': () => (
    <Flex gap="400" alignItems="center">
      <ButtonGroup variant="compactIcon" wrap="nowrap">
        {ACTIONS.map(([label, icon]) => (
          <Button key={label} variant="tertiary" isCompact isLabelHidden icon={icon}>
            {label}
          </Button>
        ))}
      </ButtonGroup>
      <Flex alignItems="center">
        Deposits <InfoIconButton text="About deposits" />
      </Flex>
    </Flex>
  ),
  // Index 1 marks "Copy" as selected in both bars, which shows the selected look of each variant
  // beside the normal one.
  Floating: () => (
    <Flex gap="400" alignItems="flex-start" wrap="wrap">
      {(['primary', 'secondary'] as const).map((variant) => (
        <FloatingButtons key={variant} variant={variant}>
          {ACTIONS.map(([label, icon], index) => (
            <FloatingButtons.Item key={label} icon={icon} isLabelHidden isSelected={index === 1}>
              {label}
            </FloatingButtons.Item>
          ))}
        </FloatingButtons>
      ))}
    </Flex>
  ),
};
