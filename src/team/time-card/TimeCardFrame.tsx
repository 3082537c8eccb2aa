import type { ReactNode } from 'react';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Card, type CardProps } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex, type FlexProps } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/team/texts.ts';

interface FrameProps {
  children: ReactNode;
  /** Gives the timesheet's address. Without it the card can't be pressed. */
  linkTo?: () => string | null;
  /** Called before the timesheet opens, so that a menu with the card can close. */
  onDrawerOpen?: () => void;
  variant?: CardProps['variant'];
}

export const getTimeCardAction = ({ linkTo, onDrawerOpen }: Pick<FrameProps, 'linkTo' | 'onDrawerOpen'>) =>
  linkTo &&
  (() => {
    onDrawerOpen?.();
    const address = linkTo();
    if (address) navigateTo(address);
  });

const column = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '150',
  paddingBlock: '150',
  paddingInline: '200',
});

/** A card that links to the timesheet. Its buttons lie on top of the link. */
export const TimeCardFrame = ({ children, linkTo, onDrawerOpen, variant = 'flat' }: FrameProps) => (
  <Card
    variant={variant}
    qaType="time-card"
    aria-label={linkTo ? __('View timesheet') : undefined}
    onAction={getTimeCardAction({ linkTo, onDrawerOpen })}
  >
    <div className={column}>{children}</div>
  </Card>
);

TimeCardFrame.Main = (props: FlexProps) => (
  <Flex justifyContent="space-between" alignItems="start" gap="150" {...props} />
);
TimeCardFrame.Footer = (props: FlexProps) => <Flex gap="100" wrap="wrap" {...props} />;
TimeCardFrame.LeftSlot = (props: FlexProps) => (
  <Flex direction="vertical" gap="25" css={{ flex: '1', minWidth: '0' }} {...props} />
);
TimeCardFrame.RightSlot = (props: FlexProps) => <Flex alignItems="center" {...props} />;
