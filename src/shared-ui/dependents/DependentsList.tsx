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
      ? __('Cancel them first, or add a location they can move to.')
      : __('They’ll keep their time and team member. Clients will be told where to go.'),
  }),
  MOVING_WAITLIST_ENTRIES: ({ count }) => ({
    title: n__('%{count} client on the waitlist', '%{count} clients on the waitlist', count),
    description: __('They’ll be offered times at the other location.'),
  }),
  STAYING_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __(
      'They’ll stay on the calendar, in their own column, until someone moves or cancels them.',
    ),
  }),
  INHERITED_APPOINTMENTS: ({ count, names }) => ({
    title: appointments(count),
    description: __('They’ll be taken over by %{names}. Clients will be notified.', {
      names: names.join(comma()),
    }),
  }),
  ORPHANED_APPOINTMENTS: ({ count }) => ({
    title: appointments(count),
    description: __('No one else can take them over. Move or cancel them first.'),
  }),
  OVERLAPPING_APPOINTMENTS: ({ count }) => ({
    title: n__('%{count} appointment overlaps', '%{count} appointments overlap', count),
    description: __(
      'The person taking over is already busy at that time. Move these appointments afterward.',
    ),
  }),
  WALLET_MONEY: ({ money }) => ({
    title: __('%{amount} in the wallet', { amount: describeMoney(money) }),
    description: __('It will be paid out with the next pay run.'),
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
  APPOINTMENTS_ON_CLOSED_DAYS: ({ count }) => ({
    title: appointments(count),
    description: __('They’ll stay on the calendar until someone moves or cancels them.'),
  }),
  PREPAID_SESSIONS: ({ count, names }) => ({
    title: n__('%{count} prepaid session', '%{count} prepaid sessions', count),
    description: __('Clients won’t be able to use them anymore: %{names}', { names: names.join(comma()) }),
  }),
  PREPAID_PRODUCTS: ({ count, names }) => ({
    title: n__('%{count} prepaid product', '%{count} prepaid products', count),
    description: __('Clients won’t be able to pick them up anymore: %{names}', {
      names: names.join(comma()),
    }),
  }),
  VALUABLES: ({ money }) => ({
    title: __('%{amount} on gift cards and vouchers', { amount: describeMoney(money) }),
    description: __('Anyone who has the code will still be able to pay with it.'),
  }),
  UNUSABLE_VOUCHERS: ({ money, names }) => ({
    title: __('%{amount} on vouchers', { amount: describeMoney(money) }),
    description: __('Clients won’t be able to use them anymore: %{names}', { names: names.join(comma()) }),
  }),
  PACKAGES_ON_SALE: ({ names }) => ({
    title: names.join(comma()),
    description: __('Will no longer be sold, because what you’re removing is part of it.'),
  }),
  CAMPAIGNS_TO_COME: ({ names }) => ({
    title: names.join(comma()),
    description: __(
      'This campaign promotes what you’re removing. It won’t be sent, and what you paid for it will be refunded.',
    ),
  }),
  CLIENT_SEGMENTS: ({ names }) => ({
    title: names.join(comma()),
    description: __('These client segments use what you’re removing. Change their rules first.'),
  }),
  DEFAULT_TAXES: ({ names }) => ({
    title: names.join(comma()),
    description: __('Sales there won’t include tax until you choose another default.'),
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
