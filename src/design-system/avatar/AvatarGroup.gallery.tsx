/*
 * Shows groups of overlapping avatars that end in a counter, and summaries of a single person. In
 * both, the size is set once on the outer component and reaches the parts through a context.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { AvatarGroup } from './AvatarGroup.tsx';
import { AvatarSummary } from './AvatarSummary.tsx';

/**
 * Can be reused at different sizes because the items take theirs from the group around them.
 */
const people = (
  <>
    <AvatarGroup.Item firstName="Helen" lastName="Marsh" color="coral" />
    <AvatarGroup.Item firstName="Elif" lastName="Kaya" color="teal" />
    <AvatarGroup.Item firstName="Joana" lastName="Costa" color="amber" />
  </>
);

/**
 * The counter of 150 is above the limit, so it reads "+99".
 */
export default {
  'Many people': () => (
    <AvatarGroup size="l">
      {people}
      <AvatarGroup.MoreIndicator counter={150} />
    </AvatarGroup>
  ),
  // Only the "xl" counter is selected; the others show the look of a plain action.
  Sizes: () => (
    <Flex gap="300" wrap="wrap" alignItems="center">
      {(['xs', 's', 'm', 'xl', '2xl'] as const).map((size) => (
        <AvatarGroup key={size} size={size} isTooltipDisabled>
          {people}
          <AvatarGroup.MoreIndicator counter={5} onAction={() => {}} isSelected={size === 'xl'} />
        </AvatarGroup>
      ))}
    </Flex>
  ),
  // Only the largest summary can be pressed.
  Summaries: () => (
    <Flex gap="400" wrap="wrap" alignItems="flex-end">
      {(['2xl', '3xl', '4xl', '5xl'] as const).map((size) => (
        <AvatarSummary key={size} size={size} onAction={size === '5xl' ? () => {} : undefined}>
          <AvatarSummary.Avatar firstName="Priya" lastName="Nair" color="lavender" />
          <AvatarSummary.RatingPin rating={4.9} />
          <AvatarSummary.Name>Priya Nair</AvatarSummary.Name>
          <AvatarSummary.Description>Senior colourist</AvatarSummary.Description>
        </AvatarSummary>
      ))}
    </Flex>
  ),
};
