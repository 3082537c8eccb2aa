/*
 * Draws the picker's scrolling list: the rows for adding a client and for a walk-in, the clients
 * found, and the loading, failed and empty states. The clients and the loading state come from
 * CustomerPickerContext, while the list state with its marked row comes from PickerRowsContext.
 * The two have to describe the same search, because a client's id is also its key in the list
 * state. Further pages load when the placeholder at the end scrolls into view, and after a failure
 * through Retry.
 */
import { memo, type ReactNode, use, useEffect, useEffectEvent, useRef } from 'react';
import { useListBox, useOption } from 'react-aria/useListBox';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { WALK_IN_CUSTOMER_ID } from '#src/clients/shared/clientIds.ts';
import { ClientLine, ClientLineSkeleton, PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { __ } from '#src/clients/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { useScrollerTabStop } from '#src/design-system/modal/useScrollerTabStop.ts';
import {
  ADD_ROW,
  type PickerRows,
  PickerRowsContext,
  useCustomerPicker,
  WALK_IN_ROW,
} from './CustomerPickerContext.ts';

const scroller = css({ minHeight: '0', overflowY: 'auto', overscrollBehavior: 'contain' });
const ROW = { paddingBlock: '100', paddingInline: '100', borderRadius: 'm' } as const;
const row = css({
  ...ROW,
  ...tintedGround,
  cursor: 'pointer',
  _hover: { background: 'background.pageHover' },
});
/**
 * Has no hover style, so the marked row keeps its accent colour under the pointer.
 */
const markedRow = css({ ...ROW, ...tintedGround, cursor: 'pointer', background: 'background.accentFaded' });
const waitingRow = css(ROW);

/**
 * The rowKey must be a key in the list's collection, since useOption looks the row up by it. The
 * mark follows the list's focusedKey and not the browser's focus, which stays in the search field.
 */
function Row({ list, rowKey, children }: Pick<PickerRows, 'list'> & { rowKey: string; children: ReactNode }) {
  const element = useRef<HTMLLIElement>(null);
  const { optionProps } = useOption({ key: rowKey }, list, element);
  const isMarked = list.selectionManager.focusedKey === rowKey;
  return (
    <li {...optionProps} ref={element} className={isMarked ? markedRow : row}>
      {children}
    </li>
  );
}

/**
 * Moving the mark with the arrow keys renders all rows again. The memo skips the content of those
 * whose client object is unchanged.
 */
const StillClientLine = memo(ClientLine);

function Rows({ list, listId, listBoxRef, choose }: PickerRows) {
  const { customers, isLoading } = useCustomerPicker();
  // With virtual focus the options don't take the real focus, so typing can go on while a row is
  // marked. A chosen row reports its key to choose, which tells the two special rows from client
  // ids.
  const { listBoxProps } = useListBox(
    { id: listId, 'aria-label': __('Clients'), shouldUseVirtualFocus: true, onAction: choose },
    list,
    listBoxRef,
  );
  return (
    <ul {...listBoxProps} ref={listBoxRef} aria-busy={isLoading}>
      {list.collection.getItem(ADD_ROW) && (
        <Row list={list} rowKey={ADD_ROW}>
          <PersonLine
            avatar={<Avatar icon={PlusIcon} variant="accentBackground" />}
            name={__('Add new client')}
          />
        </Row>
      )}
      {list.collection.getItem(WALK_IN_ROW) && (
        <Row list={list} rowKey={WALK_IN_ROW}>
          <PersonLine
            avatar={<ClientAvatar customerId={WALK_IN_CUSTOMER_ID} size="m" />}
            name={__('Walk-In')}
          />
        </Row>
      )}
      {customers.map((client) => (
        <Row key={client.id} list={list} rowKey={client.id}>
          <StillClientLine client={client} />
        </Row>
      ))}
    </ul>
  );
}

/** A placeholder for the next page, which loads when this comes into view. */
function NextPage({ onSight }: { onSight: () => void }) {
  const element = useRef<HTMLDivElement>(null);
  // Lets the observer, which is created once, call the onSight of the latest render.
  const report = useEffectEvent(onSight);
  useEffect(() => {
    // An observer also reports once right after it starts, so a placeholder that is in view from
    // the beginning asks for its page without any scrolling. If several entries arrive together,
    // the last one is the newest.
    const observer = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && report());
    observer.observe(element.current!);
    return () => observer.disconnect();
  }, []);
  return (
    <div ref={element} className={waitingRow}>
      <ClientLineSkeleton />
    </div>
  );
}

/** The rows of the picker. The list scrolls if its parent has a fixed height. */
export function CustomersList() {
  const { customers, isLoading, fetchFailed, loadMore, searchValue } = useCustomerPicker();
  const rows = use(PickerRowsContext);
  const { scrollerProps, update } = useScrollerTabStop<HTMLDivElement>();
  // Has no dependency list on purpose: the height of the content can change with any render.
  useEffect(update);
  // Without a provider for the rows there is no list and no next page, and the empty state may
  // show. With one, isCurrent holds back "No clients found" during the typing pause, when the last
  // answer still belongs to the earlier text.
  const { hasMore = false, isCurrent = true } = rows ?? {};

  // NextPage's key changes with the number of clients and with isLoading, so a new observer starts
  // after each answer. Otherwise a short page that leaves the placeholder in view would cause no
  // further report, and loading would stop there.
  return (
    <div {...scrollerProps} className={scroller}>
      {rows && <Rows {...rows} />}
      {hasMore && <NextPage key={`${customers.length} ${isLoading}`} onSight={loadMore} />}
      {isLoading &&
        !customers.length &&
        [0, 1, 2, 3].map((index) => (
          <div key={index} className={waitingRow}>
            <ClientLineSkeleton />
          </div>
        ))}
      <div aria-live="polite">
        {fetchFailed && (
          <EmptyState
            about="failed"
            isWhole
            header={__('We couldn’t load the clients')}
            action={{ text: __('Retry'), onAction: loadMore }}
          />
        )}
        {isCurrent && !isLoading && !fetchFailed && !customers.length && (
          <EmptyState
            about={searchValue ? 'notFound' : 'people'}
            isWhole
            header={searchValue ? __('No clients found') : __('No clients yet')}
            description={searchValue ? __('Try another name, email or phone number.') : undefined}
          />
        )}
      </div>
    </div>
  );
}
