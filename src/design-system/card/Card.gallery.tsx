/*
 * Gallery examples of Card and SelectableCard, from plain looks to cards that are pressed or
 * contain other controls. Two examples are components of their own because they keep state: one
 * remembers the chosen payment method, the other the last thing opened. The others are plain
 * functions that return fixed markup.
 */
import { useState } from 'react';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CashIcon } from '#src/design-icons/CashIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Card } from './Card.tsx';
import { SelectableCard } from './SelectableCard.tsx';

const VARIANTS = ['default', 'dotted', 'flat', 'lower', 'low', 'medium'] as const;
/**
 * The name is the React key, the visible text and the value kept as the choice, so it must be
 * unique.
 */
const METHODS = [
  ['Cash', CashIcon],
  ['Card', CardIcon],
  ['Gift card', GiftIcon],
] as const;

/**
 * Single choice built from separate cards: one name is stored, and a card is selected when its
 * name equals it. Pressing "Cash" therefore deselects "Card" without further code, and pressing
 * the chosen card again leaves it chosen. "Gift card" shows the disabled look.
 */
function PaymentMethods() {
  // The first value must be one of the names in METHODS, or no card starts selected.
  const [chosen, setChosen] = useState('Card');
  return (
    <Flex gap="150" wrap="wrap">
      {METHODS.map(([name, MethodIcon]) => (
        <SelectableCard
          key={name}
          isSelected={name === chosen}
          isDisabled={name === 'Gift card'}
          hasPressAnimation
          onAction={() => setChosen(name)}
          css={{ padding: '200', width: '[136px]' }}
        >
          <Flex direction="vertical" alignItems="center" gap="100">
            <MethodIcon size="xl" />
            <Text font="body-s-medium">{name}</Text>
          </Flex>
        </SelectableCard>
      ))}
    </Flex>
  );
}

/**
 * The card itself has no action here, so only the chip and the rows respond. Each writes to the
 * same state, and the output shows which one did: a row gives its name, the chip "everybody", and
 * dismissing the chip "nobody".
 */
function Clients() {
  const [opened, setOpened] = useState('nobody');
  return (
    <Card css={{ padding: '200', maxWidth: '[360px]' }}>
      <Chip.Dismiss size="s" onDismiss={() => setOpened('nobody')}>
        <Chip onAction={() => setOpened('everybody')}>Regulars</Chip>
      </Chip.Dismiss>
      {['Helen Marsh', 'Elif Kaya'].map((name) => (
        <ListItem key={name} onAction={() => setOpened(name)}>
          <ListItem.Content>{name}</ListItem.Content>
        </ListItem>
      ))}
      <Text as="output" color="neutralFaded">
        Opened: {opened}
      </Text>
    </Card>
  );
}

/**
 * In the last example the link of the whole card lies beside its content, not around it, so the
 * inner link and button aren't nested in it. The label keeps its name to "Balayage"; without one,
 * it would be named by all the text in the card.
 */
export default {
  Variants: () => (
    <Flex gap="150" wrap="wrap">
      {VARIANTS.map((variant) => (
        <Card key={variant} variant={variant} css={{ padding: '200' }}>
          {variant}
        </Card>
      ))}
    </Flex>
  ),
  // The first two show how the radius is limited. The default 12 px fits a card of 200 by 100 px
  // and stays as it is, while "rounded" asks for 999 px and is cut to half the shorter side.
  Borders: () => (
    <Flex gap="150" wrap="wrap" alignItems="flex-start">
      <Card variant="dotted" css={{ width: '[200px]', height: '[100px]', padding: '200' }}>
        Add a photo
      </Card>
      <Card variant="dotted" borderRadius="rounded" css={{ padding: '200' }}>
        Add a tag
      </Card>
      <Card hasGradientBorder css={{ padding: '200' }}>
        Recommended
      </Card>
      <Card isSelected selectedVariant="primaryOutlined" css={{ padding: '200' }}>
        Chosen
      </Card>
    </Flex>
  ),
  'One of several': PaymentMethods,
  'Rows and filters in a card': Clients,
  'An action round other actions': () => (
    <Card
      aria-label="Balayage"
      linkTo="/dev/gallery/card?service=1"
      css={{ padding: '200', maxWidth: '[360px]' }}
    >
      <Flex alignItems="center" gap="150">
        <Flex grow={1} direction="vertical">
          <Text font="body-s-semibold">Balayage</Text>
          <Text font="body-xs-regular" color="neutralFaded">
            3 h with <Link text="Joana Costa" variant="quiet" linkTo="/dev/gallery/avatar" />
          </Text>
        </Flex>
        <Button variant="tertiary" isLabelHidden icon={TrashIcon} onAction={() => {}}>
          Remove
        </Button>
      </Flex>
    </Card>
  ),
};
