/*
 * Shows the empty state for typical subjects, each with texts and actions as a caller would
 * provide them. The subject chooses the picture and also changes behaviour in two cases, `failed`
 * and `done`.
 */
import { EmptyState } from './EmptyState.tsx';

/**
 * With `done`, the action becomes a primary button; elsewhere it is secondary. The drawer example
 * sets `isWhole`, which drops the frame and lets it grow.
 */
export default {
  'Nothing yet': () => (
    <EmptyState
      about="calendar"
      header="No appointments yet"
      description="Book the first one, or share your booking link."
      action={{ text: 'Add appointment' }}
      secondAction={{ text: 'Copy link' }}
    />
  ),
  'Nothing found': () => (
    <EmptyState
      about="notFound"
      header="No clients found"
      description="Try a different search or fewer filters."
      action={{ text: 'Show all clients' }}
    />
  ),
  // This subject gives the element the role "alert", so screen readers announce it when it
  // appears.
  Failed: () => (
    <EmptyState
      about="failed"
      header="Something went wrong"
      description="We couldn’t load the clients. Your filters are kept."
      action={{ text: 'Retry' }}
    />
  ),
  'Not allowed': () => (
    <EmptyState
      about="forbidden"
      header="You can’t see reports"
      description="Ask the owner to change your permissions."
      action={{ text: 'Go to calendar' }}
    />
  ),
  'The end of a way': () => (
    <EmptyState
      about="done"
      header="120 clients imported"
      description="They are in your list."
      action={{ text: 'Show clients' }}
    />
  ),
  'In a drawer': () => (
    <EmptyState isWhole about="documents" header="No notes" action={{ text: 'Add note' }} />
  ),
};
