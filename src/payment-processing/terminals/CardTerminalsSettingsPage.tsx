/*
 * Lists the business's card terminals and offers ways to get another one. The terminals and a
 * pending request come from the store, while purchases still on their way are read separately and
 * shown as callouts above the list. Buying and requesting depend on the payments setup and on a
 * permission. Each row works out its state and its actions from the terminal, and opens modals by
 * navigation, so their routes have to be rendered by the page itself.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ChatTextIcon } from '#src/design-icons/ChatTextIcon.tsx';
import { ShippedIcon } from '#src/design-icons/ShippedIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { PaymentsSetupCallout } from '#src/payment-processing/card-processing/PaymentsSetupCallout.tsx';
import { terminalActivationPath } from '#src/payment-processing/paths.ts';
import {
  useCardNotPresentPricing,
  useCardPresentPricing,
} from '#src/payment-processing/shared/cardNotPresentPricing.ts';
import { TerminalModelImage } from '#src/payment-processing/shared/TerminalRow.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { TERMINAL_STAGE, TERMINAL_STATUS } from '#src/payment-processing/wire.ts';
import { CARD_TERMINAL_STEPS, cardTerminalsPath } from '#src/settings/paths.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { useIsPaymentsEnabled } from '#src/settings/shared/useIsPaymentsEnabled.ts';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';
import { readProviderPurchases } from './providerPurchaseApi.ts';
import type { Terminal } from './Terminal.ts';
import { EnableManualChargeModal, RenameTerminalModal, RequestTerminalInfoModal } from './terminalModals.tsx';
import {
  forbidManualCharges,
  readTerminalList,
  terminalSelectors,
  useLoadTerminals,
} from './terminalsApi.ts';

const PURCHASE_PATH = cardTerminalsPath(CARD_TERMINAL_STEPS.PURCHASE);

export default function CardTerminalsSettingsPage() {
  // The hook reports only how the loading went. The terminals themselves are taken from the store
  // below, so they can still be there when a later load fails.
  const { loading, error, retry } = useLoadTerminals();
  const setup = useIsPaymentsEnabled();
  const terminals = useSelector(terminalSelectors.getTerminals);
  const inquiry = useSelector(terminalSelectors.getTerminalInquiry);
  const { editBillingInfo } = usePermissions();
  const typedPricing = useCardNotPresentPricing().pricing;
  const terminalPricing = useCardPresentPricing().pricing;
  // Without the billing permission there are no parameters to read with, so the code below has to
  // cope with orders that have no data.
  const orders = useNewestRead(editBillingInfo ? {} : undefined, readProviderPurchases);
  // A change to the terminals refreshes both lists, since a purchase may have arrived as a new
  // terminal. With allSettled, the failure of one read neither rejects the whole nor cuts the
  // other short.
  useTableChanges(['terminals'], () => Promise.allSettled([readTerminalList(), orders.reload()]));

  // The setup is awaited too, because the buttons depend on it and would otherwise appear late.
  if (loading || setup.fetching) return <SettingsPageSkeleton.Page itemsCount={3} />;
  // If the terminals couldn't be read, that doesn't mean there are none.
  if (error && !terminals.length)
    return <SettingsErrorPlaceholder description={__('Could not load terminals')} onRetry={retry} />;

  const canOrder = setup.isPaymentsEnabled && editBillingInfo;
  // Narrower than canOrder. A request that is still pending rules out a second one, and after a
  // failed load the absence of a request in the store proves nothing.
  const canRequest = canOrder && !inquiry && !error;
  const request = () => RequestTerminalInfoModal.navigateTo();
  // With terminals in the store, a failed load keeps the list and adds a notice with a retry. The
  // buttons sit in the header only when there are terminals. Otherwise the empty state carries
  // them, so they never show twice.
  return (
    <SettingsSubpage
      title={__('Card terminals')}
      description={__('Take cards in the salon, with every payment linked to its sale')}
      actions={
        terminals.length > 0 &&
        canOrder && (
          <>
            {canRequest && (
              <SettingsSubpage.SecondaryButton icon={ChatTextIcon} onAction={request}>
                {__('Request a terminal')}
              </SettingsSubpage.SecondaryButton>
            )}
            <SettingsSubpage.AddButton linkTo={PURCHASE_PATH}>
              {__('Buy a terminal')}
            </SettingsSubpage.AddButton>
          </>
        )
      }
    >
      {Boolean(error) && <ReloadFailure onRetry={retry} />}
      <PaymentsSetupCallout {...setup} />
      {inquiry && (
        <Callout
          variant="accent"
          title={__('We’re looking into your request')}
          description={__('You requested a terminal on %{date}. We’ll contact you at %{email}.', {
            date: formatDate(inquiry.createdAt, { format: 'longDateFormat' }),
            email: inquiry.email,
          })}
        />
      )}
      {orders.data
        ?.filter(({ hasArrived }) => !hasArrived)
        .map(({ id, name, arrivesOn }) => (
          <Callout
            key={id}
            variant="accent"
            icon={ShippedIcon}
            title={__('%{name} is on its way', { name })}
            description={__('The terminal should arrive by %{date}.', {
              date: formatDate(arrivesOn, { format: 'longDateFormat' }),
            })}
          />
        ))}
      {terminals.length > 0 ? (
        <SettingsList label={__('Card terminals')}>
          {terminals.map((terminal) => (
            <TerminalItem key={terminal.id} terminal={terminal} />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="money"
          header={__('No card terminals yet')}
          description={__(
            'Clients pay by card, phone or watch, and the payment shows up at checkout right away.',
          )}
          action={canOrder && { text: __('Buy a terminal'), linkTo: PURCHASE_PATH }}
          secondAction={canRequest && { text: __('Request a terminal'), onAction: request }}
        />
      )}
      <RenameTerminalModal.Route />
      <EnableManualChargeModal.Route pricing={typedPricing} />
      <RequestTerminalInfoModal.Route pricing={terminalPricing} />
    </SettingsSubpage>
  );
}

/**
 * The stage is looked at before the status, so a terminal that hasn't been activated reads "Ready
 * to activate" even if it is online. The offline state has no variant, which leaves the tag with
 * its default look.
 */
function stateOf({ stage, status }: Terminal) {
  if (stage !== TERMINAL_STAGE.ACTIVE) return { variant: 'info', text: __('Ready to activate') } as const;
  // Every status other than ONLINE counts as offline, including one added later.
  return status === TERMINAL_STATUS.ONLINE
    ? ({ variant: 'positive', text: __('Online') } as const)
    : ({ text: __('Offline') } as const);
}

function TerminalItem({ terminal }: { terminal: Terminal }) {
  const { id, label, serialNumber, model, stage, takesManualCharges, locationId } = terminal;
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // The first activation and a move to another location use the same page, which is why this
  // serves two of the actions below.
  const activate = () => navigateTo(terminalActivationPath(id));
  // Turning manual charges off happens at once, while turning them on goes through a modal. Both
  // messages are given to withOutcome, so the empty catch only keeps a failure from becoming an
  // unhandled rejection.
  const stopManualCharges = () =>
    withOutcome(forbidManualCharges(id), {
      done: __('Manual charges are off.'),
      failed: __('Manual charges couldn’t be disabled. Try again.'),
    }).catch(() => {});

  const manualCharges = takesManualCharges
    ? { label: __('Disable manual charges'), onAction: stopManualCharges }
    : { label: __('Enable manual charges'), onAction: () => EnableManualChargeModal.navigateTo([id]) };
  const isActive = stage === TERMINAL_STAGE.ACTIVE;
  // True when at least one existing location differs from the terminal's own. With the single
  // location A and a terminal at A it is false, and a second location B makes it true.
  const canMove = locations.some((one) => one.id !== locationId);
  const isNarrow = useIsNarrowScreen();
  const state = stateOf(terminal);
  // Undefined if the terminal has no location or its location isn't in the list. The description
  // then leaves the name out.
  const location = locations.find((one) => one.id === locationId);
  // The serial number keeps its left-to-right order even inside a text that runs from right to
  // left.
  const number = { serialNumber: <bdi dir="ltr">{serialNumber}</bdi> };
  const serial = takesManualCharges
    ? __('Serial number %{serialNumber}. Takes manual charges.', number)
    : __('Serial number %{serialNumber}', number);
  // An inactive terminal gets Activate and Rename, and opening its row starts the activation. An
  // active one with somewhere to move gets the move, Rename and the switch for manual charges, and
  // opening its row renames it. On a narrow screen the state moves from the tag into the
  // description, so it shows in one place only.
  return (
    <SettingsList.Item
      title={label}
      description={
        <>
          {isNarrow && state.text + DotCharacter}
          {location && teamNameOf(location) + DotCharacter}
          {serial}
        </>
      }
      prefix={<TerminalModelImage model={model} />}
      value={!isNarrow && <Tag variant={state.variant}>{state.text}</Tag>}
      onOpen={isActive ? () => RenameTerminalModal.navigateTo([id]) : activate}
      actions={[
        ...(isActive ? [] : [{ label: __('Activate'), onAction: activate }]),
        ...(isActive && canMove ? [{ label: __('Activate at another location'), onAction: activate }] : []),
        { label: __('Rename'), onAction: () => RenameTerminalModal.navigateTo([id]) },
        ...(isActive ? [manualCharges] : []),
      ]}
    />
  );
}
