import { CalendarAddIcon } from '#src/design-icons/CalendarAddIcon.tsx';
import { CloudIcon } from '#src/design-icons/CloudIcon.tsx';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from './EmptyState.tsx';

export default {
  'Nothing yet': () => (
    <EmptyState
      withBorder
      icon={CalendarAddIcon}
      header="No appointments yet"
      description="Book the first one, or share your booking link."
      primaryAction={<Button>Add appointment</Button>}
      secondaryAction={<Button variant="secondary">Copy link</Button>}
    />
  ),
  Failed: () => (
    <EmptyState
      withBorder
      icon={CloudIcon}
      header="Something went wrong"
      description="We couldn’t load the clients. Your filters are kept."
      primaryAction={<Button variant="secondary">Retry</Button>}
    />
  ),
  'Not allowed': () => (
    <EmptyState
      withBorder
      icon={LockIcon}
      header="You can’t see reports"
      description="Ask the owner to change your permissions."
      primaryAction={<Button variant="secondary">Go to calendar</Button>}
    />
  ),
  Small: () => (
    <EmptyState variant="small" icon={TagIcon} header="No tags" description="Tags help you find clients." />
  ),
};
