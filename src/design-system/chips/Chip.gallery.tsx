/*
 * Shows chips that open and dismiss, the three sizes, and the selected and disabled looks.
 * `Filters` keeps the remaining names and the last opened name in separate states, so dismissing a
 * chip leaves the "Opened" line as it was. The other examples hold no state.
 */
import { useState } from 'react';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Chip } from './Chip.tsx';

function Filters() {
  // The names double as React keys, so they must be unique. Dismissing 'Female' leaves 'Regulars'
  // and 'Exclude blocked clients'.
  const [filters, setFilters] = useState(['Regulars', 'Female', 'Exclude blocked clients']);
  const [opened, setOpened] = useState('');
  return (
    <Flex gap="100" wrap="wrap" alignItems="center">
      {filters.map((name) => (
        <Chip.Dismiss
          key={name}
          size="s"
          onDismiss={() => setFilters(filters.filter((filter) => filter !== name))}
        >
          <Chip onAction={() => setOpened(name)}>{name}</Chip>
        </Chip.Dismiss>
      ))}
      {opened && <Text as="output">Opened {opened}</Text>}
    </Flex>
  );
}

export default {
  Filters,
  // The size is given only to `Chip.Dismiss`, which clones it onto the chip inside, so the chip
  // and its cross match.
  Sizes: () => (
    <Flex gap="100" wrap="wrap" alignItems="center">
      {(['s', 'm', 'l'] as const).map((size) => (
        <Chip.Dismiss key={size} size={size} id={size} onDismiss={() => {}}>
          <Chip>Regulars</Chip>
        </Chip.Dismiss>
      ))}
    </Flex>
  ),
  'One of several': () => (
    <Flex gap="100" wrap="wrap">
      <Chip>Products</Chip>
      <Chip isSelected>Services</Chip>
      <Chip isSelected selectedVariant="accentFilled">
        Memberships
      </Chip>
      <Chip isDisabled>Gift cards</Chip>
    </Flex>
  ),
};
