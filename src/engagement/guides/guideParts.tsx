/*
 * Building blocks for the guides drawer: the numbered icons, the progress header, the placeholder
 * for a loading list and the small link button. They keep no state and fetch nothing; the drawer
 * passes in the texts, the percentage and the handlers.
 */
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { Number1Icon } from '#src/design-icons/Number1Icon.tsx';
import { Number2Icon } from '#src/design-icons/Number2Icon.tsx';
import { Number3Icon } from '#src/design-icons/Number3Icon.tsx';
import { Number4Icon } from '#src/design-icons/Number4Icon.tsx';
import { Number5Icon } from '#src/design-icons/Number5Icon.tsx';
import { Number6Icon } from '#src/design-icons/Number6Icon.tsx';
import { Number7Icon } from '#src/design-icons/Number7Icon.tsx';
import { Number8Icon } from '#src/design-icons/Number8Icon.tsx';
import { Number9Icon } from '#src/design-icons/Number9Icon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { CircularProgress } from '#src/design-system/circular-progress/CircularProgress.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * In order, because the drawer looks up an icon by a guide's zero-based place. Index 0 is the
 * number 1, and the last valid index is 8.
 */
export const GUIDE_NUMBER_ICONS = [
  Number1Icon,
  Number2Icon,
  Number3Icon,
  Number4Icon,
  Number5Icon,
  Number6Icon,
  Number7Icon,
  Number8Icon,
  Number9Icon,
] as const;

const head = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '200',
  padding: '250',
  borderRadius: 'l',
  background: 'background.accent',
});

interface GuidesProgressHeaderProps {
  title: string;
  description: string;
  /**
   * On a scale of 0 to 100, not a fraction. The drawer rounds it to a whole number.
   */
  percentage: number;
}

export const GuidesProgressHeader = ({ title, description, percentage }: GuidesProgressHeaderProps) => (
  <div className={head}>
    <div>
      <Text as="h2" font="header-s-semibold" color="onAccent">
        {title}
      </Text>
      <Text color="onAccent">{description}</Text>
    </div>
    <CircularProgress percentage={percentage} />
  </div>
);

/**
 * Four rows of fixed height, whatever number of guides arrives later. aria-busy tells assistive
 * technology that the content is still loading.
 */
export const GuidesListSkeleton = () => (
  <Flex direction="vertical" gap="100" aria-busy>
    {[1, 2, 3, 4].map((place) => (
      <Skeleton key={place} width="100%" height={60} />
    ))}
  </Flex>
);

/**
 * The handler's return type is unknown, so a short arrow function that returns the result of a
 * navigation can be passed as it is.
 */
export const GuideLinkButton = ({ label, onAction }: { label: string; onAction: () => unknown }) => (
  <Button
    variant="secondary"
    size="s"
    icon={ArrowRightIcon}
    iconPosition="right"
    qaType="guide-link-button"
    onAction={onAction}
  >
    {label}
  </Button>
);
