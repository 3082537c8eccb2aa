import type { Ground } from './Site.ts';

const NEWS = [
  [
    'See the whole week of one person',
    'Pick a column’s menu and choose Week: shifts, leave and bookings in one view.',
    '/calendar',
  ],
  [
    'Colour by status',
    'The calendar can now take its colours from the appointment’s status.',
    '/setup/scheduling',
  ],
  [
    'Deposits in three steps',
    'Ask for a deposit for long colour appointments only.',
    '/quorvel/card-processing',
  ],
  ['Waitlist for busy Saturdays', 'Clients say when they’re free, and you see who fits a gap.', '/calendar'],
  [
    'Your online profile, refreshed',
    'Larger pictures, opening hours at a glance.',
    '/quorvel/online-booking',
  ],
  ['Import clients from a spreadsheet', 'Names, numbers and notes in one go.', '/clients/import'],
  ['Tips, shared fairly', 'Split a tip between everyone who looked after a client.', '/setup/sales'],
  ['New report: rebooking', 'See which clients leave with their next appointment booked.', '/analytics/list'],
  ['Blocked time types', 'Give lunch, training and meetings a name and a length.', '/setup/scheduling'],
  [
    'Consultation forms on the client’s phone',
    'Sent a day before, signed before they arrive.',
    '/clients/form-selection',
  ],
  ['Gift cards with your own design', 'Six new designs for every occasion.', '/catalogue/vouchers'],
  ['Welcome to Quorvel', 'Here is where we tell you what is new.', 'https://help.example/welcome'],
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
