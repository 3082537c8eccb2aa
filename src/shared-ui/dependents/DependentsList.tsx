/*
 * Shows one callout for each thing that depends on records about to be changed or ended. `WORDS`
 * turns a dependent into a title and a description by its type, and the list adds the color: an
 * error if it blocks the action, or else a warning. The texts only explain; `confirmEnding` reads
 * the same `isBlocking` flag to decide whether the person can go on at all. An empty list renders
 * nothing.
 */
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { __, n__ } from '#src/shared-ui/texts.ts';
import type { Dependent, DependentType } from '#src/shared-ui/wire.ts';

/**
 * The title says what is affected and how much of it, from `count`, `money` or `names`, depending
 * on the type.
 */
interface Words {
  title: string;
  /** What happens to it. */
  description?: string;
}

/**
 * Shared by the types that differ only in what happens to the appointments. A count of 3 gives "3
 * upcoming appointments" in English.
 */
const appointments = (count: number) =>
  n__('%{count} upcoming appointment', '%{count} upcoming appointments', count);

/**
 * Empty without money, so dependents whose title starts with an amount need to come with `money`.
 */
const describeMoney = (money: Dependent['money']) =>
  money ? formatMoney(money.amount, { currencyCode: money.currencyCode }) : '';

/**
 * The `Record` makes the compiler ask for an entry when `DependentType` gets a new member. At run
 * time the type comes from the server, and one without an entry would make the list throw while
 * rendering. The functions run during rendering, so the texts are looked up then and not when the
 * module loads.
 */
const WORDS: Record<DependentType, (dependent: Dependent) => Words> = {
  // When blocked, the text tells people what to do first; otherwise it tells them what will
  // happen. The same split is used for products, stock orders and prepaid sessions.
  MOVING_APPOINTMENTS: ({ count, isBlocking }) => ({
    title: appointments(count),
    description: isBlocking
      ? __('Cancel them first, or add a location they can move to.')
      : __('The time and team member stay the same. Clients will be notified of the new location.'),
  }),
  MOVING_WAITLIST_ENTRIES: ({ count }) => ({
    title: n__('%{count} client on the waitlist', '%{count} clients on the waitlist', count),
    description: __('They’ll be offered times at the other location.'),
  }),
  MOVING_PRODUCTS: ({ count, isBlocking }) => ({
    title: n__('%{count} product in stock', '%{count} products in stock', count),
    description: isBlocking
      ? __('Add a location they can move to first.')
      : __('They’ll be added to the stock of the other location.'),
  }),
  MOVING_STOCK_ORDERS: ({ count, isBlocking }) => ({
    title: n__('%{count} open stock order', '%{count} open stock orders', count),
    description: isBlocking
      ? __('Add a location they can move to first.')
      : __('Deliveries will go to the other location. Give your suppliers its address.'),
  }),
  KEPT_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __('They’ll keep their time, place and team member until someone changes them.'),
  }),
  STAYING_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __(
      'They’ll stay on the calendar, in their own column, until someone moves or cancels them.',
    ),
  }),
  // `count` is the number of appointments and `names` are the people who take over, so the two
  // needn't match: 5 appointments may go to one person.
  INHERITED_APPOINTMENTS: ({ count, names }) => ({
    title: appointments(count),
    description: __('They’ll be taken over by %{names}. Clients will be notified.', {
      names: names.join(comma()),
    }),
  }),
  // The text asks for something to be done first, but it doesn't block anything by itself. Only
  // `isBlocking` turns the callout into an error and takes the confirm button away in
  // `confirmEnding`.
  ORPHANED_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __('No one else can take them over. Move or cancel them first.'),
  }),
  OVERLAPPING_APPOINTMENTS: ({ count }) => ({
    title: n__('%{count} appointment overlaps', '%{count} appointments overlap', count),
    description: __(
      'The team member taking over is already busy at that time, so you’ll need to do some rescheduling afterward.',
    ),
  }),
  WALLET_MONEY: ({ money }) => ({
    title: __('%{amount} in the wallet', { amount: describeMoney(money) }),
    description: __('It will be paid out with the next pay run.'),
  }),
  TRANSFERRED_CALLS: ({ names }) => ({
    title: __('Callers are transferred to %{names}', { names: names.join(comma()) }),
    description: __(
      'DI Vezavoriz will keep calling their number until you change where calls are transferred.',
    ),
  }),
  CANCELED_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __('They’ll be canceled, and clients will be notified.'),
  }),
  PAID_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __(
      'Payment for these appointments has already started. Finish the payment or cancel the appointments first.',
    ),
  }),
  UNCHANGEABLE_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __(
      'You don’t have permission to cancel these appointments. Ask someone who can, or wait until they’re over.',
    ),
  }),
  APPOINTMENTS_ON_CLOSED_DAYS: ({ count }) => ({
    title: appointments(count),
    description: __('They’ll stay on the calendar until someone moves or cancels them.'),
  }),
  // `count` is the number of sessions, while `names` are what clients bought. When blocked, the
  // way out is another person with the permission to refund, so the text doesn't announce a loss.
  PREPAID_SESSIONS: ({ count, names, isBlocking }) => ({
    title: n__('%{count} prepaid session', '%{count} prepaid sessions', count),
    description: isBlocking
      ? __('Clients have already paid for %{names}. Ask someone who can refund sales to do this.', {
          names: names.join(comma()),
        })
      : __('Clients won’t be able to use the sessions included in %{names} anymore.', {
          names: names.join(comma()),
        }),
  }),
  PREPAID_PRODUCTS: ({ count, names }) => ({
    title: n__('%{count} prepaid product', '%{count} prepaid products', count),
    description: __('Clients won’t be able to pick up the products included in %{names} anymore.', {
      names: names.join(comma()),
    }),
  }),
  VALUABLES: ({ money }) => ({
    title: __('%{amount} on gift cards and vouchers', { amount: describeMoney(money) }),
    description: __('Anyone who has the code will still be able to pay with it.'),
  }),
  UNUSABLE_VOUCHERS: ({ money, names }) => ({
    title: __('%{amount} on vouchers', { amount: describeMoney(money) }),
    description: __('Clients won’t be able to use %{names} anymore.', { names: names.join(comma()) }),
  }),
  CLIENT_REWARDS: ({ count, names }) => ({
    title: n__('%{count} unused reward', '%{count} unused rewards', count),
    description: __('Clients won’t be able to use %{names} anymore.', { names: names.join(comma()) }),
  }),
  // The names are the title, so the plural follows `names.length` and `count` isn't used. It needs
  // at least one name, or the title is empty. Campaigns, client segments and default taxes work
  // the same way.
  PACKAGES_ON_SALE: ({ names }) => ({
    title: names.join(comma()),
    description: n__(
      'This will no longer be sold, because it includes what you’re removing.',
      'These will no longer be sold, because they include what you’re removing.',
      names.length,
    ),
  }),
  // Here `names.length` picks the singular or plural, and the names themselves fill the
  // placeholder: two names give "Stock orders" followed by both.
  STOCK_ORDERS: ({ names }) => ({
    title: n__('Stock order %{names}', 'Stock orders %{names}', names.length, { names: names.join(comma()) }),
    description: __(
      'What you’re removing is still on order. It will arrive unless you take it off the order.',
    ),
  }),
  CAMPAIGNS_TO_COME: ({ names }) => ({
    title: names.join(comma()),
    description: n__(
      'This campaign promotes what you’re removing. It won’t be sent, and what you paid for it will be refunded.',
      'These campaigns promote what you’re removing. They won’t be sent, and what you paid for them will be refunded.',
      names.length,
    ),
  }),
  CLIENT_SEGMENTS: ({ names }) => ({
    title: names.join(comma()),
    description: n__(
      'This client segment uses what you’re removing. Change its rules first.',
      'These client segments use what you’re removing. Change their rules first.',
      names.length,
    ),
  }),
  CLIENTS_REACHING_TIER: ({ count }) => ({
    title: n__('%{count} client moves up to a new tier', '%{count} clients move up to a new tier', count),
    description: __('They’ll get the same rewards and message as anyone who reaches it.'),
  }),
  // The description speaks of "this location" for one name and "these locations" for more, so the
  // names have to be those of locations, not of taxes.
  DEFAULT_TAXES: ({ names }) => ({
    title: names.join(comma()),
    description: n__(
      'Sales at this location won’t include tax until you choose another default.',
      'Sales at these locations won’t include tax until you choose another default.',
      names.length,
    ),
  }),
};

/** What depends on the records that somebody is about to end, and what happens to it. */
export const DependentsList = ({ dependents }: { dependents: readonly Dependent[] }) =>
  dependents.length > 0 && (
    <Flex direction="vertical" gap="100">
      {dependents.map((dependent) => {
        // The whole dependent is passed on, and each entry takes just the fields that its words
        // need.
        const { title, description } = WORDS[dependent.type](dependent);
        // The currency is part of the key because a type can occur once for each currency:
        // "WALLET_MONEY GBP" and "WALLET_MONEY EUR" are two callouts. Without money, the key ends
        // in "undefined", which is fine as long as such a type occurs once.
        return (
          <Callout
            key={`${dependent.type} ${dependent.money?.currencyCode}`}
            variant={dependent.isBlocking ? 'error' : 'warning'}
            title={title}
            description={description}
          />
        );
      })}
    </Flex>
  );
