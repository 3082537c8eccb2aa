import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { __, n__ } from '#src/shared-ui/texts.ts';
import type { Dependent, DependentType } from '#src/shared-ui/wire.ts';

interface Words {
  title: string;
  /** What happens to it. */
  description?: string;
}

const appointments = (count: number) =>
  n__('%{count} upcoming appointment', '%{count} upcoming appointments', count);

const describeMoney = (money: Dependent['money']) =>
  money ? formatMoney(money.amount, { currencyCode: money.currencyCode }) : '';

const WORDS: Record<DependentType, (dependent: Dependent) => Words> = {
  MOVING_APPOINTMENTS: ({ count, isBlocking }) => ({
    title: appointments(count),
    description: isBlocking
      ? __('Cancel them first, or add the location that they can move to.')
      : __('They keep their time and team member. Clients are told where to go.'),
  }),
  MOVING_WAITLIST_ENTRIES: ({ count }) => ({
    title: n__('%{count} client on the waitlist', '%{count} clients on the waitlist', count),
    description: __('They’ll be offered times at the other location.'),
  }),
  STAYING_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __(
      'They stay on the calendar, in a column of their own, until someone moves or cancels them.',
    ),
  }),
  INHERITED_APPOINTMENTS: ({ count, names }) => ({
    title: appointments(count),
    description: __('Taken over by: %{names}. Clients are told.', { names: names.join(comma()) }),
  }),
  ORPHANED_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __('No one else can take them over. Move or cancel them first.'),
  }),
  OVERLAPPING_APPOINTMENTS: ({ count }) => ({
    title: n__('%{count} appointment overlaps', '%{count} appointments overlap', count),
    description: __('The person who takes over has something else at that time. Move them afterwards.'),
  }),
  WALLET_MONEY: ({ money }) => ({
    title: __('%{amount} in the wallet', { amount: describeMoney(money) }),
    description: __('It’s paid out with the next pay run.'),
  }),
  CANCELED_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __('They’re canceled, and the clients are told.'),
  }),
  PAID_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __('Their payment has started. Finish or cancel them first.'),
  }),
  APPOINTMENTS_ON_CLOSED_DAYS: ({ count }) => ({
    title: appointments(count),
    description: __('They stay on the calendar until someone moves or cancels them.'),
  }),
  PREPAID_SESSIONS: ({ count, names }) => ({
    title: n__('%{count} prepaid session', '%{count} prepaid sessions', count),
    description: __('They can no longer be used: %{names}', { names: names.join(comma()) }),
  }),
  PREPAID_PRODUCTS: ({ count, names }) => ({
    title: n__('%{count} prepaid product', '%{count} prepaid products', count),
    description: __('Clients can no longer pick them up: %{names}', { names: names.join(comma()) }),
  }),
  VALUABLES: ({ money }) => ({
    title: __('%{amount} on gift cards and vouchers', { amount: describeMoney(money) }),
    description: __('Anyone who has the code can still pay with it.'),
  }),
  UNUSABLE_VOUCHERS: ({ money, names }) => ({
    title: __('%{amount} on vouchers', { amount: describeMoney(money) }),
    description: __('They can no longer be used: %{names}', { names: names.join(comma()) }),
  }),
  PACKAGES_ON_SALE: ({ names }) => ({
    title: names.join(comma()),
    description: __('No longer sold, because it includes what you’re removing.'),
  }),
  CAMPAIGNS_TO_COME: ({ names }) => ({
    title: names.join(comma()),
    description: __(
      'This campaign offers it. The campaign won’t be sent, and what you paid will be refunded.',
    ),
  }),
  CLIENT_SEGMENTS: ({ names }) => ({
    title: names.join(comma()),
    description: __('These client segments use it. Take it out of their rules first.'),
  }),
  DEFAULT_TAXES: ({ names }) => ({
    title: names.join(comma()),
    description: __('Sales there have no tax until you choose another default.'),
  }),
};

/** What depends on the records that somebody is about to end, and what happens to it. */
export const DependentsList = ({ dependents }: { dependents: readonly Dependent[] }) =>
  dependents.length > 0 && (
    <Flex direction="vertical" gap="100">
      {dependents.map((dependent) => {
        const { title, description } = WORDS[dependent.type](dependent);
        return (
          <Callout
            key={dependent.type}
            variant={dependent.isBlocking ? 'error' : 'warning'}
            title={title}
            description={description}
          />
        );
      })}
    </Flex>
  );
