/*
 * Provides the bars at the top of the drawer's content: a compact one with the client's name and
 * the buttons for going back and closing, and a title row that appears only on mobile. The compact
 * bar takes the closing action and the avatar's names from the drawer's contexts, and the rest
 * from its props, so it has to be rendered inside an opened client's drawer.
 */
import { type ReactNode, use, useEffect, useRef } from 'react';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { spreadRow } from '#src/clients/shared/clientLayout.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { DrawerBackButton, DrawerCloseButton } from '#src/shared-ui/drawer/drawerActions.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useOpenedClient } from './ClientDrawerContext.ts';

/**
 * The bar needs its own background and a `zIndex`, since the tab's content scrolls beneath it.
 */
export const stickyBar = css({
  position: 'sticky',
  zIndex: 2,
  insetBlockStart: '0',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '700',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
  background: 'background.page',
});
const compact = css({ paddingInline: '100' });

interface CompactHeaderProps {
  /**
   * Without it there is no back button, and the focus stays where it was.
   */
  onBack?: () => void;
  customerId: string;
  customerName: string;
}

/** Shows the client's name in a tab where the panel isn't visible. */
export function ClientDrawerCompactHeader({ onBack, customerId, customerName }: CompactHeaderProps) {
  const { closeDrawer } = use(DrawerContext);
  const { firstName, lastName } = useOpenedClient().client;
  // The button that opened this tab has disappeared with the panel, so the back button takes the focus.
  const backButton = useRef<HTMLButtonElement>(null);
  // The empty list makes this run only after the first render. If it ran at later ones, it would
  // take the focus away from whatever the person is using in the tab.
  useEffect(() => backButton.current?.focus(), []);
  return (
    <div className={cx(stickyBar, compact)}>
      {onBack && <DrawerBackButton ref={backButton} onAction={onBack} />}
      <span data-qa="avatar-image" className={css({ display: 'flex' })}>
        <ClientAvatar
          customerId={customerId}
          firstName={firstName}
          lastName={lastName}
          size="xs"
          isBlocked={false}
          hasPaymentMethod={false}
        />
      </span>
      <Text font="header-xs-semibold" overflow="ellipsis" css={{ flex: '1', minWidth: '0' }}>
        {customerName}
      </Text>
      <DrawerCloseButton onAction={closeDrawer} />
    </div>
  );
}

interface MobileHeaderContentProps {
  title: string;
  suffix?: ReactNode;
  withoutBottomPadding?: boolean;
}

export function MobileHeaderContent({ title, suffix, withoutBottomPadding }: MobileHeaderContentProps) {
  const padding = css({
    paddingInline: '250',
    paddingBlockStart: '300',
    paddingBlockEnd: withoutBottomPadding ? '0' : '300',
  });
  // The hook stands first in the `&&`, so it is called at every render, as React requires. On
  // wider screens the result is `false`, which renders nothing.
  return (
    useIsMobile() && (
      <div className={cx(spreadRow, padding)} data-qa="mobile-header-content">
        <Text as="h2" font="header-m-semibold">
          {title}
        </Text>
        {suffix}
      </div>
    )
  );
}
MobileHeaderContent.displayName = 'Customers.Drawer.MobileHeaderContent';
