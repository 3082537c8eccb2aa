/*
 * Offers ready-made content for a step: a list with two answers, tiles with figures, a contact
 * card and a splash screen. The callers supply the texts and callbacks. A block's qaType goes to
 * its outer element or, with a suffix, to its parts, so that tests can find them.
 */
import { type ReactNode, useEffect } from 'react';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { useSplash } from '#src/design-system/motion/useSplash.ts';
import { SplashScreen } from '#src/design-system/splash/SplashScreen.tsx';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

interface AcceptDeclineListProps {
  description?: ReactNode;
  acceptLabel: ReactNode;
  declineLabel: ReactNode;
  onAccept: () => unknown;
  onDecline: () => unknown;
  declineLabelColor?: TextProps['color'];
  isDisabled?: boolean;
  qaType?: string;
}

/**
 * The defaults suit one particular use; two lists on the same page need different qaTypes to be
 * told apart.
 */
export function AcceptDeclineList({
  description,
  acceptLabel,
  declineLabel,
  onAccept,
  onDecline,
  declineLabelColor = 'danger',
  isDisabled = false,
  qaType = 'schedule-call',
}: AcceptDeclineListProps) {
  // Builds both answers, so they can't drift apart, and isDisabled blocks both at once. With the
  // default qaType, the kind 'accept' gives 'schedule-call-accept-button'. Accepting passes no
  // color and keeps the one Text uses by itself.
  const answer = (kind: string, label: ReactNode, onAction: () => unknown, color?: TextProps['color']) => (
    <li>
      <ListItem
        variant="medium"
        onAction={onAction}
        isDisabled={isDisabled}
        qaType={`${qaType}-${kind}-button`}
      >
        <ListItem.Content>
          <Text font="body-s-semibold" color={color}>
            {label}
          </Text>
        </ListItem.Content>
      </ListItem>
    </li>
  );
  return (
    <div>
      {description && (
        <Text font="body-ml-medium" mb="200">
          {description}
        </Text>
      )}
      <Flex as="ul" direction="vertical" gap="200">
        {answer('accept', acceptLabel, onAccept)}
        {answer('decline', declineLabel, onDecline, declineLabelColor)}
      </Flex>
    </div>
  );
}

export interface Statistic {
  value: ReactNode;
  /**
   * Must be a string, unlike the other texts, because StatisticsTiles uses it as the React key.
   */
  title: string;
  description?: ReactNode;
  qaType?: string;
}

export const StatisticsTile = ({ value, title, description, qaType = 'statistics-tile' }: Statistic) => (
  <Surface qaType={qaType} css={{ padding: '300' }}>
    <Text
      as="div"
      font="header-l-semibold"
      color="accent"
      mb="150"
      qaType={`${qaType}-value`}
      css={{ fontSize: '[32px]' }}
    >
      {value}
    </Text>
    <Text font="body-m-semibold" qaType={`${qaType}-title`}>
      {title}
    </Text>
    <Text font="body-s-regular" qaType={`${qaType}-description`}>
      {description}
    </Text>
  </Surface>
);

/**
 * Titles must be unique within one list, since duplicate keys can make React mix up tiles. The
 * hook inside the prop is allowed because it runs on each render; don't move it into the map or
 * behind a condition.
 */
export const StatisticsTiles = ({
  statistics,
  children,
}: {
  statistics: readonly Statistic[];
  children?: ReactNode;
}) => (
  <Flex direction="vertical" gap="400">
    <Grid columnCount={useIsNarrowScreen() ? 1 : 2} columnGap={24} rowGap={24}>
      {statistics.map((statistic) => (
        <StatisticsTile key={statistic.title} {...statistic} />
      ))}
    </Grid>
    {children}
  </Flex>
);

interface TitledProps {
  title: ReactNode;
  description?: ReactNode;
  qaType?: string;
}

/**
 * Only an omitted icon gets the phone; passing null shows none.
 */
export const ContactInfoCard = ({
  title,
  description,
  icon = <PhoneIcon size="xl" color="accent" />,
  qaType = 'contact-info',
}: TitledProps & { icon?: ReactNode }) => (
  <Surface qaType={qaType} css={{ padding: '500' }}>
    <Flex direction={{ default: 'vertical', smalltablet: 'horizontal' }} gap="150">
      {icon}
      <div>
        <Text font="body-s-semibold">{title}</Text>
        <Text font="body-s-regular" color="neutralFaded">
          {description}
        </Text>
      </div>
    </Flex>
  </Surface>
);

/**
 * The grid puts each child on a line of its own, even though they are spans. A title made of
 * several sibling elements would therefore be split over several lines.
 */
const centredLines = css({ display: 'grid', justifyItems: 'center', gap: '100' });

/** Its children are the icon. */
export function SuccessSplash({
  title,
  description,
  onExited,
  children,
  qaType = 'success-splash-thumbnail',
}: TitledProps & { onExited?: () => void; children?: ReactNode }) {
  const { triggerSplash, splashProps } = useSplash();
  // Starts the splash once mounted, and again if triggerSplash changes its identity. Whatever it
  // returns goes to React, which would run a returned function as the cleanup.
  useEffect(() => triggerSplash(), [triggerSplash]);
  const header = (
    <span className={centredLines}>
      {title}
      {description && (
        <Text as="span" font="body-s-regular" color="neutralFaded">
          {description}
        </Text>
      )}
    </span>
  );
  // The named props follow the spread, so they replace any of the same name from the hook, even
  // when onExited is undefined.
  return (
    <SplashScreen {...splashProps} header={header} onExited={onExited} qaType={qaType} icon={children} />
  );
}
