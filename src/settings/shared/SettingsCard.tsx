import type { ComponentProps, ReactNode } from 'react';
import { Card } from '#src/design-system/card/Card.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile, useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

const spread = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: '200' });
const words = css({ display: 'flex', flexDirection: 'column', gap: '25', minWidth: '0' });
const end = css({ flex: 'none', alignSelf: 'flex-start' });

interface TitleProps {
  title: ReactNode;
  description?: ReactNode;
  action?: ReactNode;
}

const TitleRow = ({
  title,
  description,
  action,
  font,
}: TitleProps & Pick<ComponentProps<typeof Text>, 'font'>) => (
  <div className={spread}>
    <div className={words}>
      <Text as="h2" font={font} overflow="break">
        {title}
      </Text>
      {description && <Text color="neutralFaded">{description}</Text>}
    </div>
    {action && <div className={end}>{action}</div>}
  </div>
);

/** Heads a block of a page, such as a list. */
export function SettingsSectionTitle(props: TitleProps) {
  return (
    <div className={css({ paddingBlockStart: '150' })}>
      <TitleRow font="header-s-semibold" {...props} />
    </div>
  );
}

export function SettingsCard({
  titleSuffix,
  children,
  ...texts
}: Omit<TitleProps, 'action'> & { titleSuffix?: ReactNode; children?: ReactNode }) {
  return (
    <Card>
      <Flex direction="vertical" gap="200" padding="200">
        <TitleRow font="header-xs-semibold" action={titleSuffix} {...texts} />
        {children}
      </Flex>
    </Card>
  );
}

/** One setting with its control at the end. */
export function SettingsRow({ children }: { children: ReactNode }) {
  const row = <div className={spread}>{children}</div>;
  return useIsNarrowScreen() ? row : <Card css={{ padding: '200' }}>{row}</Card>;
}

export function SettingsEmptyStateCard({
  variant,
  ...state
}: Omit<ComponentProps<typeof EmptyState>, 'variant'> & Pick<ComponentProps<typeof Card>, 'variant'>) {
  const isMobile = useIsMobile();
  return (
    <Card variant={variant ?? (isMobile ? 'flat' : 'default')}>
      <EmptyState {...state} />
    </Card>
  );
}
