/*
 * Shows tooltips in three situations: opened by hover or focus, opened by a tap, and held open.
 * The `example` helper builds the icon buttons for the first and last; the tap entry has its own
 * trigger.
 */
import { FiltersIcon } from '#src/design-icons/FiltersIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { InfoIconButton } from '#src/design-system/actions/InfoIconButton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Tooltip, type TooltipProps } from './Tooltip.tsx';

/**
 * The options come after `label`, so a label among them wins: "Long" keeps its short button name
 * but shows the long sentence in the bubble.
 */
const example = (name: string, options: Partial<TooltipProps> = {}) => (
  <Tooltip
    label={name}
    {...options}
    triggerComponent={(ref, props) => (
      <Button ref={ref} {...props} variant="secondary" icon={FiltersIcon} isLabelHidden>
        {name}
      </Button>
    )}
  />
);

export default {
  'On hover and focus': () => (
    <Flex gap="150">
      {example('Filters')}
      {example('Sorting')}
    </Flex>
  ),
  'By tap': () => (
    <Tooltip
      opensByTap
      label="Clients pay it when they book."
      triggerComponent={(ref, props) => <InfoIconButton ref={ref} {...props} text="About deposits" />}
    />
  ),
  // Held open, so that the bubbles can be looked at without a pointer. The wide gap and padding
  // leave space for them around the buttons.
  Open: () => (
    <Flex gap="1500" css={{ padding: '800' }}>
      {example('Booked online', { UNSAFE_isOpen: true })}
      {example('Long', {
        UNSAFE_isOpen: true,
        placement: 'end',
        label: 'Clients see only what is open to them, so this one stays hidden until you publish it.',
      })}
    </Flex>
  ),
};
