import type { ReactNode } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';

/** Gives the address of a client over the current page. Missing for people who may not see clients. */
export function useClientUrl() {
  const { customers, canSeeCustomerDetails } = usePermissions();
  if (!customers && !canSeeCustomerDetails) return undefined;
  return (customerId: string, tab?: string) => drawerUrl(CLIENTS_PATHS.DRAWER, { customerId, tab });
}

/** Opens a client over the current page. Missing for people who may not see clients. */
export function useOpenClient() {
  const urlOf = useClientUrl();
  if (!urlOf) return undefined;
  return (customerId: string, tab?: string) =>
    navigateTo(urlOf(customerId, tab), { userState: { openedFrom: window.location.pathname } });
}

const look = css({
  maxWidth: 'fullWidth',
  ...CUT_LINE,
  whiteSpace: 'inherit',
  borderRadius: 'xs',
  textAlign: 'inherit',
  verticalAlign: 'top',
  cursor: 'pointer',
  _hover: { textDecoration: 'underline' },
  _focusVisible: {
    outline: '[2px solid var(--color-border-accent)]',
    outlineOffset: '[-2px]',
    boxShadow: 'none',
  },
});

/** Makes a client's name, or their line, lead to their drawer. */
export function ClientLink({ customerId, children }: { customerId: string; children: ReactNode }) {
  const open = useOpenClient();
  if (!open) return children;
  return (
    <ButtonBehaviour className={look} qaType="client-link" onAction={() => open(customerId)}>
      {children}
    </ButtonBehaviour>
  );
}
