/*
 * Draws placeholders for a feed card and for two kinds of drawer header while their content loads.
 * Each is a fixed arrangement of `Skeleton` bars inside the same card, item and box components
 * that real content uses. The first two adapt to a phone, the last has one size.
 */
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export function DrawerFeedSkeleton({ skeletonWithoutShadow }: { skeletonWithoutShadow?: boolean }) {
  const isMobile = useIsMobile();
  // Used for the second and third sections only. The first gets undefined and so keeps the default
  // of `Card.Section`.
  const padding = isMobile ? '0-se-32-se' : '0-24-32-24';
  // The shadow follows the flag alone, but the border disappears only when the flag is set on a
  // phone. With the flag on a wider screen, `!true || !false` is true, so the border stays and
  // still outlines the card.
  return (
    <Card background="base" shadow={!skeletonWithoutShadow} border={!skeletonWithoutShadow || !isMobile}>
      <Card.HeaderSkeleton />
      {[undefined, padding, padding].map((itsPadding, index) => (
        <Card.Section key={index} padding={itsPadding}>
          <Item.Content space="16">
            <Skeleton height={24} width="50%" />
            <Skeleton height={18} width="80%" />
          </Item.Content>
        </Card.Section>
      ))}
    </Card>
  );
}
DrawerFeedSkeleton.displayName = 'Quorvel.DrawerFeedSkeleton';

/**
 * Spread into several boxes, always before their own props, so a box could still override either
 * value.
 */
const CENTRED = { flex: 'column', alignItems: 'center' };

export function DrawerClientHeaderSkeleton() {
  // The rounded picture is larger on a phone, 126 against 96; the one value serves as width and
  // height to keep it square.
  const side = useIsMobile() ? 126 : 96;
  return (
    <Core {...CENTRED} padding="24-0-0-0">
      <Core padding="0-0-16-0">
        <Skeleton shape="rounded" width={side} height={side} />
      </Core>
      <Core {...CENTRED} space="4">
        <Skeleton height={24} width={100} />
        <Skeleton height={39} width={150} />
      </Core>
    </Core>
  );
}
DrawerClientHeaderSkeleton.displayName = 'Quorvel.DrawerClientHeaderSkeleton';

/**
 * The nested boxes exist for their spacing: 16 between the picture and the text, 8 between the
 * groups, and 4 between the lines of the first group.
 */
export const DrawerHeaderWrapperSkeleton = () => (
  <Core {...CENTRED} space="16" grow={false}>
    <Skeleton shape="rounded" width={88} height={88} />
    <Core {...CENTRED} space="8">
      <Core {...CENTRED} space="4">
        <Skeleton height={32} width={90} />
        <Skeleton height={24} width={120} />
        <Skeleton height={24} width={120} />
      </Core>
      <Core flex="row" space="8">
        <Skeleton height={18} width={50} />
        <Skeleton height={18} width={50} />
      </Core>
    </Core>
  </Core>
);
DrawerHeaderWrapperSkeleton.displayName = 'Quorvel.DrawerHeaderWrapperSkeleton';
