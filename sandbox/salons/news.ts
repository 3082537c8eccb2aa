import type { Ground } from './Site.ts';

const NEWS = [
  [
    'See one person’s whole week',
    'Open a column’s menu and choose Week to see shifts, time off and bookings in one view.',
    '/calendar',
  ],
  ['Color by status', 'You can now color appointments by status.', '/setup/scheduling'],
  [
    'Deposits in three steps',
    'Ask for a deposit only for long color appointments.',
    '/quorvel/card-processing',
  ],
  [
    'Waitlist for busy Saturdays',
    'Clients tell you when they’re free, and you see who fits into a gap.',
    '/calendar',
  ],
  [
    'Your online profile has a new look',
    'With larger pictures, and your opening hours at a glance.',
    '/quorvel/online-booking',
  ],
  ['Import clients from a spreadsheet', 'Add names, phone numbers and notes all at once.', '/clients/import'],
  ['Tips, shared fairly', 'Split a tip between everyone who looked after a client.', '/setup/sales'],
  [
    'New report: rebooking',
    'See which clients book their next appointment before they leave.',
    '/analytics/list',
  ],
  ['Blocked time types', 'Give lunch, training and meetings a name and a length.', '/setup/scheduling'],
  [
    'Consultation forms on the client’s phone',
    'Clients get them the day before and sign before they arrive.',
    '/clients/form-selection',
  ],
  ['Gift cards with your own design', 'Six new designs for every occasion.', '/catalogue/vouchers'],
  ['Welcome to Quorvel', 'This is where we’ll tell you what’s new.', 'https://help.example/welcome'],
] as const;

export function announceNews({ tables, clock }: Ground) {
  const daysAgo = (days: number) =>
    clock
      .now()
      .subtract({ hours: 24 * days })
      .toString();
  for (const [index, [title, description, link]] of NEWS.entries()) {
    tables.alerts.add({
      id: String(index + 1),
      title,
      description,
      link,
      buttonLabel: '',
      openNewWindow: link.startsWith('https:'),
      createdAt: daysAgo(1 + index * 3),
    });
  }
}
