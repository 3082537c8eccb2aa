/*
 * Shows an add-on group's name as a heading, with its description below and an "Optional" tag
 * beside it where these apply.
 */
import { __ } from '#src/catalog/texts.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

interface AddOnGroupTitleProps {
  addonGroupId: string;
  addonGroupName: string;
  /**
   * Null, undefined and an empty text all leave the line out.
   */
  addonGroupDescription?: string | null;
  /** Says "Optional": pass `isSelectionOptional` of the group's limits. */
  shouldShowTag?: boolean;
}

/**
 * `minWidth: 0` with `overflowWrap` lets a long unbroken name wrap instead of pushing the tag
 * aside.
 */
export const AddOnGroupTitle = (props: AddOnGroupTitleProps) => (
  <Flex id={props.addonGroupId} qaType="add-on-group-title" gap="150" alignItems="flex-start">
    <Flex direction="vertical" gap="25" css={{ flex: '1', minWidth: '0', overflowWrap: 'anywhere' }}>
      <Text as="h3" font="header-s-semibold" qaType="add-on-group-name">
        {props.addonGroupName}
      </Text>
      {props.addonGroupDescription && <Text color="neutralFaded">{props.addonGroupDescription}</Text>}
    </Flex>
    {props.shouldShowTag && (
      <Tag variant="neutral" size="m" qaType="add-on-group-tag">
        {__('Optional')}
      </Tag>
    )}
  </Flex>
);
