/*
 * Shows Button in its variants, states, sizes and shapes, and lets a maintainer try its
 * asynchronous behaviour by hand. The first example repeats one row per entry of VARIANTS, while
 * the last keeps state to show what happens when an action is slow and then fails. The default
 * export maps titles to components.
 */
import { useState } from 'react';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { FiltersIcon } from '#src/design-icons/FiltersIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Button } from './Button.tsx';
import { ButtonStyles } from './ButtonStyles.tsx';

/**
 * Gives the live buttons an action that takes 1.5 seconds, long enough to see the pending state.
 */
const pause = () => new Promise<void>((resolve) => setTimeout(resolve, 1500));

/**
 * The const assertion keeps each name a literal type; as plain strings they would not fit Button's
 * variant prop.
 */
const VARIANTS = [
  ['primary', 'Save'],
  ['secondary', 'Edit'],
  ['tertiary', 'Cancel'],
  ['destructive', 'Delete'],
] as const;

/** The first attempt fails. */
function SlowSave() {
  // Counts how often the action really ran, so a second press that got through during the wait
  // would show up as one extra.
  const [attempts, setAttempts] = useState(0);
  async function save() {
    // Counted before the wait, so the number changes at once.
    setAttempts(attempts + 1);
    await new Promise((resolve) => setTimeout(resolve, 500));
    // This reads the value from the render the press came from, not the updated one. First press:
    // attempts is 0, the output shows 1, and after 500 ms it throws. Next press: attempts is 1, so
    // it resolves.
    if (attempts === 0) throw new Error('The server is busy');
  }
  return (
    <Flex gap="200" alignItems="center">
      <Button onAction={save}>Save appointment</Button>
      <output>Attempts: {attempts}</output>
    </Flex>
  );
}

export default {
  // Each row holds one variant four times: working, with the data-hover attribute, pending and
  // disabled.
  Variants: () => (
    <Flex direction="vertical" gap="150">
      {VARIANTS.map(([variant, label]) => (
        <Flex key={variant} gap={{ default: '100', tablet: '250' }} wrap="wrap" alignItems="center">
          <Button variant={variant} onAction={pause}>
            {label}
          </Button>
          <Button variant={variant} data-hover>
            {label}
          </Button>
          <Button variant={variant} isPending>
            {label}
          </Button>
          <Button variant={variant} isDisabled>
            {label}
          </Button>
        </Flex>
      ))}
    </Flex>
  ),
  'Sizes and shapes': () => (
    <Flex gap="150" alignItems="center" wrap="wrap">
      <Button variant="secondary" size="s">
        Small
      </Button>
      <Button variant="secondary">Medium</Button>
      <Button variant="secondary" size="l">
        Large
      </Button>
      <Button variant="secondary" size="s" shape="pill" icon={PlusIcon} iconPosition="left">
        Add service
      </Button>
      <Button
        variant="secondary"
        shape="pill"
        icon={CalendarIcon}
        iconPosition="left"
        suffix={<Button.IconAffix icon={ChevronDownIcon} />}
      >
        This week
      </Button>
      <Button variant="tertiary" icon={DotsThreeIcon} isLabelHidden>
        More
      </Button>
      <Button variant="secondary" icon={FiltersIcon} isLabelHidden>
        Filters
      </Button>
    </Flex>
  ),
  'Another element, dressed as a button': () => (
    <ButtonStyles variant="secondary">
      <a href="#dressed">Opening hours</a>
    </ButtonStyles>
  ),
  'One press, one action': SlowSave,
};
