// Shared parts of the lists of allergies and patch tests.
import type { ReactNode } from 'react';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { spreadRow, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';

/**
 * Contract between a list and its section: the caller renders the rows itself and passes the query
 * only so that the section can tell loading, failure and an answer apart.
 */
interface CareSectionProps {
  title: string;
  addLabel: string;
  emptyText: string;
  onAdd: () => void;
  /**
   * Only the truthiness of `data` is read here, so its type stays `unknown` and each list can pass
   * its own query.
   */
  query: { data: unknown; hasFailed: boolean; retry: () => void };
  /**
   * The rows go straight into the `ul`, so the caller must give each one a key. An empty array
   * means "none recorded" only once `query.data` is there.
   */
  rows: readonly ReactNode[];
  children?: ReactNode;
}

/**
 * Without data a skeleton is passed to the placeholder; with data it is either the rows or
 * `emptyText`, so a client isn't said to have no entries before the answer arrives. `children`
 * stay outside the error placeholder, so the modal routes and the "Show more" button passed in
 * don't depend on its state.
 */
export function CareSection({ title, addLabel, emptyText, onAdd, query, rows, children }: CareSectionProps) {
  return (
    <section className={tightColumn} aria-label={title}>
      <div className={spreadRow}>
        <Text as="h2" font="header-xs-semibold">
          {title}
        </Text>
        <Button variant="tertiary" icon={PlusIcon} isLabelHidden onAction={onAdd}>
          {addLabel}
        </Button>
      </div>
      <RetryErrorPlaceholder hasError={query.hasFailed} onRetry={query.retry}>
        {!query.data && <Skeleton height={56} />}
        {Boolean(query.data) &&
          (rows.length ? <ul>{rows}</ul> : <Text color="neutralFaded">{emptyText}</Text>)}
      </RetryErrorPlaceholder>
      {children}
    </section>
  );
}

interface CareRowProps {
  icon: ReactNode;
  title: string;
  description?: string;
  end?: ReactNode;
  onAction: () => void;
}

/**
 * `pre-wrap` keeps line breaks and repeated spaces, such as the double spaces around the bullet in
 * `allergyHelperText`. `dir="auto"` lets the browser take the direction from the text. A missing
 * or empty description leaves that line out.
 */
export const CareRow = ({ icon, title, description, end, onAction }: CareRowProps) => (
  <ListItem as="li" onAction={onAction}>
    <ListItem.Prefix leftSection={icon} />
    <ListItem.Content>
      <ListItem.Content.Label label={title} />
      {description && (
        <ListItem.Content.Description dir="auto" description={description} css={{ whiteSpace: 'pre-wrap' }} />
      )}
    </ListItem.Content>
    {end && <ListItem.Suffix rightSection={end} />}
  </ListItem>
);

interface WaitingProps {
  title: string;
  hasFailed: boolean;
  /**
   * The result is ignored, so a retry that returns a promise fits too.
   */
  onRetry: () => unknown;
  onClose: () => void;
}

/** Shown instead of an entry's form until the entry has loaded. */
export const CareFormWaiting = ({ title, hasFailed, onRetry, onClose }: WaitingProps) => (
  <Modal isOpen title={title} onClose={onClose}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section css={{ paddingBlockEnd: '400' }}>
        <RetryErrorPlaceholder hasError={hasFailed} onRetry={onRetry}>
          <Skeleton height={360} />
        </RetryErrorPlaceholder>
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);
