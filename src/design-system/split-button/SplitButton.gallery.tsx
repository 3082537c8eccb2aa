/*
 * Shows a split button in two variants and shapes, each with a text half and an icon half, and
 * prints the presses of both groups in order.
 */
import { useState } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SplitButton } from './SplitButton.tsx';

function Halves() {
  // Shared by both groups: Save in one and then More in the other gives "save, more". Before the
  // first press the joined text is empty, so "nothing" is printed instead.
  const [pressed, setPressed] = useState<string[]>([]);
  return (
    <Flex gap="200" wrap="wrap" alignItems="center">
      {(['secondary', 'primary'] as const).map((variant) => (
        <SplitButton
          key={variant}
          label="Saving"
          variant={variant}
          shape={variant === 'primary' ? 'pill' : 'circle'}
        >
          <SplitButton.Item onAction={() => setPressed([...pressed, 'save'])}>Save</SplitButton.Item>
          <SplitButton.Item
            icon={ChevronDownIcon}
            isLabelHidden
            onAction={() => setPressed([...pressed, 'more'])}
          >
            More
          </SplitButton.Item>
        </SplitButton>
      ))}
      <Text as="output">Pressed: {pressed.join(', ') || 'nothing'}</Text>
    </Flex>
  );
}

export default { Halves };
