/*
 * Adds a fixed list of news to the alerts table, newest first, with dates counted back from the
 * world's clock.
 */
import type { Ground } from './Site.ts';

/**
 * The order sets both id and age, so a new entry at the top moves all those below it one id up and
 * three days back.
 */
const NEWS = [
  [
    'See one person’s whole week',
    'Open a column’s menu and choose Week to see shifts, time off and appointments in one view.',
    '/calendar',
  ],
  ['Color by status', 'You can now color appointments by status.', '/setup/scheduling'],
  [
    'Set up deposits in three steps',
    'For example, only ask for a deposit when clients book a long color appointment.',
    '/quorvel/card-processing',
  ],
  [
    'A waitlist for busy Saturdays',
    'Clients tell you when they’re free, and you see who could fill a gap.',
    '/calendar',
  ],
  [
    'Your online profile has a new look',
    'It now has larger pictures and shows your opening hours at a glance.',
    '/quorvel/online-booking',
  ],
  ['Import clients from a spreadsheet', 'Add names, phone numbers and notes all at once.', '/clients/import'],
  ['Tips, shared fairly', 'Split a tip between everyone who looked after a client.', '/setup/sales'],
  [
    'New report: rebooking',
    'See which clients book their next appointment before they leave.',
    '/analytics/list',
  ],
  [
    'Blocked time types',
    'Set up your own types, such as lunch or training, each with its usual duration.',
    '/setup/scheduling',
  ],
  [
    'Consultation forms on the client’s phone',
    'Clients get their form the day before and sign it before they arrive.',
    '/clients/form-selection',
  ],
  ['New gift card designs', 'Choose from six new designs for every occasion.', '/catalogue/vouchers'],
  ['Welcome to Quorvel', 'This is where we’ll tell you what’s new.', 'https://help.example/welcome'],
] as const;

export function announceNews({ tables, clock }: Ground) {
  // Subtracts 24 hours for each day, a fixed length of time, so a change to summer time doesn't
  // stretch or shorten it.
  const daysAgo = (days: number) =>
    clock
      .now()
      .subtract({ hours: 24 * days })
      .toString();
  for (const [index, [title, description, link]] of NEWS.entries()) {
    // Ids run from 1 and don't depend on a business, so a second call in the same world would use
    // them again. Ages go 1, 4, 7 and so on, up to 34 days for the twelfth entry. Only a link with
    // a full web address opens a new window; paths within the app don't.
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
