/*
 * Shows map pins at both sizes and one pin that responds to the user. The fixed pins come from one
 * helper, so both sizes show the same six cases. The responding pin keeps its selection and its
 * hover state here, since the pin only reports events.
 */
import { useState } from 'react';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { MapPin } from './MapPin.tsx';

const MAP = { padding: '200', borderRadius: 'l', background: 'custom.green.50' } as const;

const pins = (size: 'm' | 'l') => (
  <Flex gap="200" wrap="wrap" alignItems="center" css={MAP}>
    <MapPin size={size} displayValue="4.8" />
    <MapPin size={size} displayValue="4.9" selected />
    <MapPin size={size} icon={StorefrontIcon} />
    <MapPin size={size} collapsed />
    <MapPin size={size} variant="cluster" displayValue="12" collapsed />
    <MapPin size={size} variant="cluster" displayValue="3" selected />
  </Flex>
);

/**
 * Pressing toggles the selection. The output names the place once the pointer or focus arrives,
 * and "Nowhere" after either leaves.
 */
function Answering() {
  const [isSelected, setIsSelected] = useState(false);
  const [isNear, setIsNear] = useState(false);
  return (
    <Flex gap="200" alignItems="center" css={MAP}>
      <MapPin
        aria-label="Marylebone"
        displayValue="5.0"
        collapsed
        selected={isSelected}
        onAction={() => setIsSelected(!isSelected)}
        onHover={() => setIsNear(true)}
        onBlur={() => setIsNear(false)}
      />
      <Text as="output">{isNear ? 'Marylebone' : 'Nowhere'}</Text>
    </Flex>
  );
}

export default { Medium: () => pins('m'), Large: () => pins('l'), Answering };
