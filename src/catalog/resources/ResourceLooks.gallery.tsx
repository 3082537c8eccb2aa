/*
 * Gallery pages that show every resource type icon and every calendar color, each with its key
 * beneath it for looking up.
 */
import type { ReactNode } from 'react';
import { RESOURCE_COLOR_OPTIONS } from '#src/catalog/shared/resourceColors.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Swatch } from '#src/design-system/swatch/Swatch.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { RESOURCE_TYPE_ICONS } from './resourceIcons.ts';

/**
 * Takes pairs of key and look. The key is both the caption and the React key, so it must be unique
 * within a list.
 */
const listOf = (looks: readonly (readonly [key: string, look: ReactNode])[]) => (
  <Flex wrap="wrap" gap="200">
    {looks.map(([key, look]) => (
      <Flex key={key} direction="vertical" alignItems="center" gap="50" css={{ width: '[104px]' }}>
        {look}
        <Text font="body-xs-regular">{key}</Text>
      </Flex>
    ))}
  </Flex>
);

/**
 * Both lists are built from the shared constants, so a new icon or color appears here by itself.
 */
export default {
  Icons: () =>
    listOf(
      Object.entries(RESOURCE_TYPE_ICONS).map(([key, ItsIcon]) => [key, <ItsIcon key={key} size="l" />]),
    ),
  Colors: () =>
    listOf(RESOURCE_COLOR_OPTIONS.map(({ value, color }) => [value, <Swatch key={value} color={color} />])),
};
