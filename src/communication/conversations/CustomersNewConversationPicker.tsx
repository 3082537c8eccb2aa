/*
 * Lets somebody pick the client to write to, or sends them to the conversation list if they may
 * not write. A choice leads to the draft address of that client, and the history is arranged so
 * that the picker doesn't remain as a step behind it.
 */
import { CustomerPicker } from '#src/clients/shared/CustomerPicker.tsx';
import { PanelTitle } from '#src/communication/connect/PanelTitle.tsx';
import { useConnectDevice } from '#src/communication/connect/useConnectDevice.ts';
import { useCanManageClientConnect } from '#src/communication/data/access.ts';
import {
  conversationListPath,
  CUSTOMER_CONNECT_ROUTES,
  newConversationPath,
} from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { stepsBackTo } from '#src/core/routing/journal.ts';
import { navigateBackThen, redirectTo } from '#src/core/routing/navigation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { BackButton } from './ConversationHeader.tsx';

const column = css({ flexGrow: 1, display: 'flex', flexDirection: 'column', minHeight: '0' });
const bar = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '[64px]',
  paddingInline: '200',
});
/**
 * The single row may shrink below the height of its content, so a long list of clients has to fit
 * the space left under the bar.
 */
const body = css({
  flexGrow: 1,
  display: 'grid',
  gridTemplateRows: '[minmax(0, 1fr)]',
  width: 'fullWidth',
  maxWidth: '[560px]',
  minHeight: '0',
  marginInline: 'auto',
  padding: '[0 16px 16px]',
});

const PICKER = CUSTOMER_CONNECT_ROUTES.customers_new_conversation;

/**
 * An empty choice does nothing. When the picker lies exactly one step back, the history first
 * returns to it and then the redirect replaces it. A redirect alone would replace the form on top,
 * and "Back" would lead to the picker again.
 */
function choose(customerId: string | null | undefined) {
  if (!customerId) return;
  const open = () => redirectTo(newConversationPath(customerId));
  // The form for a new client was opened over the picker, so the picker is one step back.
  if (stepsBackTo((address) => address === PICKER) === 1) navigateBackThen(PICKER, open);
  else open();
}

/** Whom to write to. The conversation replaces this page, so that "Back" leads to the list. */
export function CustomersNewConversationPicker() {
  const device = useConnectDevice();
  // Both hooks run before this return on every render, which keeps their order stable.
  if (!useCanManageClientConnect()) return <Redirect to={conversationListPath()} />;
  // The back button redirects to the list rather than stepping through the history, so it works
  // for somebody who came straight to this address.
  const isNarrow = device === 'mobile' || device === 'tablet';
  return (
    <div className={column}>
      <header className={bar}>
        {isNarrow && <BackButton onAction={() => redirectTo(conversationListPath())} />}
        <PanelTitle>{__('New conversation')}</PanelTitle>
      </header>
      <div className={body}>
        <CustomerPicker isWizard setCustomerId={choose}>
          <CustomerPicker.SearchCustomerInput
            // oxlint-disable-next-line jsx-a11y/no-autofocus -- whoever comes here wants to write a name
            autoFocus
            placeholder={__('Search by name, phone, or email')}
          />
          <CustomerPicker.CustomersList />
        </CustomerPicker>
      </div>
    </div>
  );
}
