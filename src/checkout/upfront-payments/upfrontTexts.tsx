/*
 * Holds the texts of the upfront payment that depend on a case: change or an amount left, the
 * amount to pay, and the client's name or a placeholder for it. Both amount texts format through
 * `useOrderMoney`. The components keep no state of their own and work from their props.
 */
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { __, p__ } from '#src/checkout/texts.ts';
import { isWalkInCustomerId } from '#src/clients/shared/clientIds.ts';
import { shownContact } from '#src/clients/shared/clientWords.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import type { Amount } from '#src/localisation/money/money.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/** `amountToPay` is the amount received minus the amount due. */
export function ChangeOrLeftToPayRow({
  amountToPay,
  noPadding,
}: {
  amountToPay: number;
  noPadding?: boolean;
}) {
  const { format } = useOrderMoney();
  // Zero isn't change: 50 received for 42 due gives 8 and reads "Change", while an exact payment
  // gives 0 and reads "Left to pay".
  const isChange = amountToPay > 0;
  return (
    <Text
      as="output"
      qaType="change-or-left"
      font="header-xs-semibold"
      color={isChange ? 'positive' : 'neutral'}
      css={{ display: 'block', marginBlockEnd: noPadding ? '0' : '300' }}
    >
      {isChange ? p__('cash payment', 'Change') : __('Left to pay')}
      {DotCharacter}
      <bdi>{format(amountToPay)}</bdi>
    </Text>
  );
}

export function UpfrontAmountToPayText({ amount }: { amount: Amount }) {
  // The keys must match the `%{…}` names in the translated text below.
  const values = {
    dotCharacter: DotCharacter,
    amountToPayIncludingCurrencySymbol: useOrderMoney().format(amount),
  };
  // `useIsMobile` is a hook, as is `useOrderMoney` above, so no early return may come before them.
  return (
    <Text font={useIsMobile() ? 'body-s-semibold' : 'header-xs-semibold'} overflow="ellipsis">
      {__('To pay%{dotCharacter}%{amountToPayIncludingCurrencySymbol}', values)}
    </Text>
  );
}

const NAME = { font: 'body-s-semibold', overflow: 'break' } as const;
const DETAIL = { font: 'body-xs-regular', color: 'neutralFaded', overflow: 'ellipsis' } as const;

const UpfrontCustomerPlaceholderText = ({ isAction }: { isAction: boolean }) => (
  <>
    <Text {...NAME}>{isAction ? __('Add client') : __('Walk-In')}</Text>
    {isAction && <Text {...DETAIL}>{__('Leave empty for walk-ins')}</Text>}
  </>
);

export function UpfrontCustomerCardText({
  customer,
  isAction,
}: {
  customer?: CustomerDetails | null;
  isAction: boolean;
}) {
  // A walk-in's record and one without a name both get the placeholder, even if the record has an
  // id.
  const isNamed = customer?.id && customer.name && !isWalkInCustomerId(customer.id);
  // Independent of the name: an unnamed client with a phone number still gets the contact line
  // below the placeholder. The number wins over the email, which shows only without one.
  const { contactNumber, email } = customer ? shownContact(customer) : {};
  return (
    <div>
      {isNamed ? (
        <Text {...NAME}>{customer.name}</Text>
      ) : (
        <UpfrontCustomerPlaceholderText isAction={isAction} />
      )}
      {(contactNumber || email) && (
        <Text {...DETAIL}>{contactNumber ? <TextPhoneNumber>{contactNumber}</TextPhoneNumber> : email}</Text>
      )}
    </div>
  );
}
