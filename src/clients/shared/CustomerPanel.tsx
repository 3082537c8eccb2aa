/*
 * Shows the client of an appointment either as a panel beside the drawer's content or as a single
 * row inside it, and lets the user search for another. `useClientSearch` belongs in their common
 * parent: it owns the open state and the picker, and hands back `search` for the panel or row and
 * `content` for the parent to render. A choice leaves through `onCustomerChange`, and the new
 * `customerId` returns as a prop. `useClient` then reads that client from the store while a fresh
 * copy loads.
 */
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { CustomerV2SearchResult } from '#src/clients/data/clientModels.ts';
import { ClientBadges } from '#src/clients/drawer/ClientBadges.tsx';
import { __ } from '#src/clients/texts.ts';
import { Session } from '#src/core/store/Session.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { noop } from '#src/core/values/checks.ts';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { UserPlusIcon } from '#src/design-icons/UserPlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { DRAWER_SECONDARY_WIDTHS } from '#src/design-system/drawer/drawerWidths.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { useMovable } from '#src/design-system/layout/useMovable.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';
import { ClientAvatar } from './ClientAvatar.tsx';
import { ClientLine, ClientLineSkeleton, PersonLine } from './ClientLine.tsx';
import { ClientLink } from './ClientLink.tsx';
import { clientName, shownContact } from './clientWords.ts';
import { CustomerPicker } from './CustomerPicker.tsx';
import { readCustomerV2 } from './customersApi.ts';
import { type CustomerDetails, CustomerV2 } from './CustomerV2.ts';

export const CUSTOMER_PANEL_WIDTH_NARROW = DRAWER_SECONDARY_WIDTHS.sidebarSmall;
export const CUSTOMER_PANEL_WIDTH_WIDE = DRAWER_SECONDARY_WIDTHS.sidebar;

const COLUMN = {
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  textAlign: 'center',
} as const;
/**
 * The negative offset draws the focus ring inside the button, which fills the whole panel.
 */
const invitation = css({
  ...COLUMN,
  ...tintedGround,
  flex: '1',
  gap: '100',
  padding: '[32px 16px]',
  _hover: { background: 'background.pageHover' },
  _focusVisible: {
    outline: '[2px solid var(--color-border-accent)]',
    outlineOffset: '[-6px]',
    boxShadow: 'none',
  },
});
const chosen = css({ ...COLUMN, gap: '200', padding: '[32px 24px]' });
const names = css({ ...COLUMN, gap: '25', maxWidth: 'fullWidth' });
/**
 * The head takes its own height and the search gets the rest. The zero minimums let the tracks
 * shrink below their content, so long results don't stretch the panel.
 */
const picking = css({
  display: 'grid',
  gridTemplateRows: '[auto minmax(0, 1fr)]',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  gap: '[25px]',
  minHeight: '0',
  padding: '[16px 16px 0]',
  '& input': { textOverflow: 'ellipsis' },
});
const pickingHead = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingInlineStart: '100',
});
const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '150',
  width: 'fullWidth',
  padding: '[12px 16px]',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  textAlign: 'start',
});

interface CustomerChoice {
  /** Null for a walk-in. */
  customerId: string | null;
  /**
   * When false, the invitation and the row stay visible but disabled, while the panel of a chosen
   * client drops its "Change client" button.
   */
  canChangeCustomer: boolean;
  onCustomerChange: (customerId: string | null) => void;
}

/** A client who was just found is already in the tables, so nothing has to load. */
function useClient(id: string | null): CustomerDetails | undefined {
  useEffect(() => {
    // Runs again for each new id and not at all for a walk-in. A failed request is swallowed, and
    // the view goes on with what the store holds.
    if (id) readCustomerV2(id).catch(noop);
  }, [id]);
  // A full record without a name counts as not loaded, so the search result stands in until the
  // name arrives. With neither, the result is undefined and callers draw a skeleton. Return what
  // the session gives, not an object built here: `useSelector` compares by reference and would
  // render again after every store change.
  return useSelector((state: StoreState) => {
    const session = new Session(state.orm);
    const record = session.get(CustomerV2, id);
    return record?.name === undefined ? session.get(CustomerV2SearchResult, id) : record;
  });
}

interface ClientSearch {
  isOpen: boolean;
  open: () => void;
  close: () => void;
  /**
   * Where the panel or the row puts the picker in its own markup.
   */
  place: ReactNode;
}

interface ClientSearchOptions extends Pick<CustomerChoice, 'onCustomerChange'> {
  /**
   * Read on every render, so an offered search disappears when the room does and returns with it.
   */
  hasRoomBeside: boolean;
  /** Where there is room beside the drawer's content, the search is open from the start. */
  isOffered: boolean;
}

/**
 * True while the user is typing somewhere, in which case the panel leaves the focus alone.
 */
const isInField = () => Boolean(document.activeElement?.matches('input, textarea'));

/**
 * The search for the client, which `CustomerPanel` and `CustomerRow` show. It keeps what was typed, also in the form for
 * a new client, when one of them replaces the other.
 */
export function useClientSearch({ hasRoomBeside, isOffered, onCustomerChange }: ClientSearchOptions) {
  // `isOffered` counts on the first render only. For example, an offered search without room is
  // closed, and it opens once `hasRoomBeside` turns true. After a press or typing it is "used" and
  // stays open even if the room goes away again. Closing is final until `open` is called.
  const [state, setState] = useState<'closed' | 'offered' | 'used'>(isOffered ? 'offered' : 'closed');
  // A search that nobody has used doesn't cover the drawer's content.
  const isOpen = state === 'used' || (state === 'offered' && hasRoomBeside);
  const open = () => setState('used');
  const close = () => setState('closed');
  // Any press or input inside the picker turns "offered" into "used". The capturing phase is
  // needed for presses that a child keeps to itself, and `onInput` covers typing by keyboard
  // alone. After a choice, `postSelectionAction` closes the search.
  const { place, content } = useMovable(
    isOpen,
    <div
      role="presentation"
      className={css({ display: 'contents' })}
      onPointerDownCapture={open}
      onInput={open}
    >
      <CustomerPicker setCustomerId={onCustomerChange} postSelectionAction={close} />
    </div>,
  );
  return { search: { isOpen, open, close, place }, content };
}

interface CustomerPanelProps extends Omit<CustomerChoice, 'onCustomerChange'> {
  search: ClientSearch;
  setPanelWidth: (width: number) => void;
}

/** The client of an appointment beside it, or a search to choose one. */
export function CustomerPanel({ customerId, canChangeCustomer, search, setPanelWidth }: CustomerPanelProps) {
  const { isOpen: isPicking, open } = search;
  const client = useClient(customerId);
  // Only the bare invitation is narrow; the search and a chosen client both need the wide panel.
  const width = isPicking || customerId ? CUSTOMER_PANEL_WIDTH_WIDE : CUSTOMER_PANEL_WIDTH_NARROW;
  // A layout effect, so that the parent hears of the width before the browser paints.
  // `setPanelWidth` should keep its identity between renders, or the effect runs after each of
  // them.
  useLayoutEffect(() => setPanelWidth(width), [width, setPanelWidth]);

  // The search gets the focus when it opens; the button gets it back when the search closes.
  const panel = useRef<HTMLDivElement>(null);
  // Shared by the invitation and "Change client", which never show together, so it points to
  // whichever one replaced the search.
  const button = useRef<HTMLButtonElement>(null);
  // Starts with the current value, so a panel that first appears with its search closed doesn't
  // grab the focus. Only the step from open to closed does.
  const wasPicking = useRef(isPicking);
  useEffect(() => {
    // A field that already has the focus keeps it, so someone who is typing isn't interrupted.
    if (isPicking && !isInField()) panel.current?.querySelector('input')?.focus({ preventScroll: true });
    else if (wasPicking.current && !isPicking) button.current?.focus();
    // Has to come after the comparison above, which needs the value of the previous run.
    wasPicking.current = isPicking;
  }, [isPicking]);

  // An open search wins over a chosen client. "Cancel" appears only with a client to go back to.
  if (isPicking) {
    return (
      <div ref={panel} className={picking}>
        <OnboardingGuideAnchor
          id="selectClient"
          isDone={customerId !== null}
          triggerComponent={({ ref }) => (
            <div ref={ref} className={pickingHead}>
              <div>
                <Text as="h2" font="header-m-semibold">
                  {__('Select a client')}
                </Text>
                <Text color="neutralFaded">{__('Or leave empty for a walk-in')}</Text>
              </div>
              {customerId && (
                <Button variant="tertiary" size="s" onAction={search.close}>
                  {__('Cancel')}
                </Button>
              )}
            </div>
          )}
        />
        {search.place}
      </div>
    );
  }
  if (!customerId) {
    return (
      <OnboardingGuideAnchor
        id="addClientToAppointment"
        triggerComponent={({ ref }) => (
          <ButtonBehaviour
            ref={button}
            className={invitation}
            isDisabled={!canChangeCustomer}
            onAction={open}
          >
            <span ref={ref}>
              <Avatar icon={UserPlusIcon} variant="accentBackground" size="xl" />
            </span>
            <Text as="span" font="body-s-semibold">
              {__('Add client')}
            </Text>
            <Text as="span" font="body-xs-regular" color="neutralFaded">
              {__('Or leave empty for a walk-in')}
            </Text>
          </ButtonBehaviour>
        )}
      />
    );
  }
  // The avatar and badges need just the id, so they show at once. Only the name and contact wait
  // behind a skeleton.
  return (
    <div className={chosen} data-qa="customer-panel">
      <ClientAvatar
        customerId={customerId}
        size="3xl"
        firstName={client?.firstName}
        lastName={client?.lastName}
        isBlocked={client?.blocked}
      />
      {client ? <NameAndContact client={client} /> : <Skeleton width={160} height={48} />}
      <ClientBadges customerId={customerId} />
      {canChangeCustomer && (
        <Button ref={button} variant="secondary" shape="pill" onAction={open}>
          {__('Change client')}
        </Button>
      )}
    </div>
  );
}

/**
 * The phone number and the email each get a line only if `shownContact` returns them.
 */
function NameAndContact({ client }: { client: CustomerDetails }) {
  const { email, contactNumber } = shownContact(client);
  return (
    <div className={names}>
      <Text as="h2" font="header-s-semibold" overflow="break">
        <ClientLink customerId={client.id}>{clientName(client)}</ClientLink>
      </Text>
      {contactNumber && (
        <Text color="neutralFaded">
          <TextPhoneNumber>{contactNumber}</TextPhoneNumber>
        </Text>
      )}
      {email && (
        <Text color="neutralFaded" overflow="break">
          {email}
        </Text>
      )}
    </div>
  );
}

/** The same in one row, for a drawer without room beside it. The search slides over its view. */
export function CustomerRow({
  customerId,
  canChangeCustomer,
  search,
}: Omit<CustomerPanelProps, 'setPanelWidth'>) {
  const { isOpen, open, close } = search;
  const client = useClient(customerId);
  // The row has three states: a loaded client, a skeleton while an id has no record yet, and the
  // invitation for a walk-in. The onboarding step also counts as done once the search is open,
  // since the subdrawer then covers the row it points to.
  return (
    <>
      <OnboardingGuideAnchor
        id="selectClient"
        isDone={customerId !== null || isOpen}
        triggerComponent={({ ref }) => (
          <ButtonBehaviour ref={ref} className={row} isDisabled={!canChangeCustomer} onAction={open}>
            {client && <ClientLine client={client} />}
            {customerId && !client && <ClientLineSkeleton />}
            {!customerId && (
              <PersonLine
                avatar={<Avatar icon={UserPlusIcon} variant="accentBackground" />}
                name={__('Add client')}
                detail={__('Or leave empty for a walk-in')}
              />
            )}
            <ChevronRightIcon />
          </ButtonBehaviour>
        )}
      />
      <Drawer.Subdrawer isOpen={isOpen} onClose={close}>
        <Drawer.HeaderFlow
          content={<Drawer.HeaderFlow.Title label={__('Select a client')} />}
          suffix={<Drawer.HeaderFlow.Close onAction={close} />}
        />
        <Drawer.Section>{search.place}</Drawer.Section>
      </Drawer.Subdrawer>
    </>
  );
}
