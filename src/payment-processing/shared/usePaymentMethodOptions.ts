import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formatCardBrand } from '#src/core/vocabulary/paymentCards.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { type Amount, compareAmounts } from '#src/localisation/money/money.ts';
import { __ } from '#src/payment-processing/texts.ts';
import {
  PLATFORM_PAYMENT_METHOD as METHOD,
  type PlatformPaymentMethod,
} from '#src/payment-processing/wire.ts';
import { canPay, isCardOnFile, type PaymentMethodOnFile } from './paymentMethodsOnFile.ts';
import { useReadsMethodsByGraphql } from './providerCard.ts';
import { usePaymentMethodSelection } from './PlatformPaymentMethodContext.tsx';

export interface PaymentMethodOption {
  id: string;
  paymentMethodType: PlatformPaymentMethod;
  title: string;
  brand?: string;
  description?: string;
  isDisabled?: boolean;
}

/** Balances that can pay for some purchases. */
interface Balances {
  /** The wallet's balance, if the business has one. */
  accountBalance?: Amount;
  creditsBalance?: Amount;
  /** The amount to pay: a balance below it can't be chosen. */
  amount?: Amount;
}

/** What the platform has given the business to spend, and what is to pay with it. */
export type Credits = Pick<Balances, 'creditsBalance' | 'amount'>;

/** Whether a balance is too low. For an unknown amount it never is. */
export const isLowerThanAmount = (amount: Amount | undefined, value: Amount | undefined) =>
  Number.isFinite(Number(amount ?? Number.NaN)) &&
  Number.isFinite(Number(value ?? Number.NaN)) &&
  Number(amount) !== 0 &&
  compareAmounts(value!, amount!) < 0;

function optionOf(method: PaymentMethodOnFile): PaymentMethodOption {
  if (!isCardOnFile(method))
    return {
      id: method.id,
      paymentMethodType: METHOD.SEPA_BANK_ACCOUNT,
      title: `${method.bankName} •••• ${method.ibanLast4}`,
      brand: method.bankName,
    };
  const { id, brand, last4, expiryMonth, expiryYear } = method;
  const date = `${String(expiryMonth).padStart(2, '0')}/${String(expiryYear).slice(-2)}`;
  return {
    id,
    paymentMethodType: METHOD.CURRENT_CARD,
    title: `${formatCardBrand(brand)} •••• ${last4}`,
    brand,
    description: canPay(method) ? __('Expires %{date}', { date }) : __('Expired %{date}', { date }),
    isDisabled: !canPay(method),
  };
}

/** What the business can pay with now, and what it could add. */
export function usePaymentMethodOptions({ accountBalance, creditsBalance, amount }: Balances = {}) {
  const { formatPrice } = usePriceFormatter();
  const { editBillingInfo } = usePermissions();
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const { partnerPaymentMethodsOnFile, selectedPaymentMethod, chosenPaymentMethod, preferredBalance } =
    usePaymentMethodSelection();

  /** A wallet that pays the invoices stays on the list while it is empty. */
  const isKept = (type: PlatformPaymentMethod, value: Amount | undefined) =>
    value !== undefined && !Number(amount) && type === preferredBalance && type === METHOD.QUORVEL_WALLET;
  const balance = (type: PlatformPaymentMethod, title: string, value: Amount | undefined) =>
    Number(value) > 0 || isKept(type, value)
      ? [
          {
            id: type,
            paymentMethodType: type,
            title,
            description: __('%{amount} available', { amount: formatPrice({ price: value! }) }),
            isDisabled: isLowerThanAmount(amount, value),
          },
        ]
      : [];
  const existingMethods: PaymentMethodOption[] = [
    ...balance(METHOD.CREDITS, __('Credits'), creditsBalance),
    ...balance(METHOD.QUORVEL_WALLET, __('Wallet balance'), accountBalance),
    ...(partnerPaymentMethodsOnFile ?? []).map(optionOf),
  ];

  // Only Dutch banks take part. The older API doesn't know bank accounts.
  const isIdealAvailable = useReadsMethodsByGraphql() && editBillingInfo && countryCode === 'NL';
  const newMethods: PaymentMethodOption[] = [
    ...(editBillingInfo
      ? [{ id: METHOD.NEW_CARD, paymentMethodType: METHOD.NEW_CARD, title: __('New card') }]
      : []),
    ...(isIdealAvailable
      ? [{ id: METHOD.IDEAL, paymentMethodType: METHOD.IDEAL, title: __('iDEAL'), brand: 'ideal' }]
      : []),
  ];
  // Some purchases accept no balance, and it may be too low.
  const preferred =
    chosenPaymentMethod === null &&
    existingMethods.find((one) => one.paymentMethodType === preferredBalance && !one.isDisabled);
  const selectedMethodType = preferred ? preferred.paymentMethodType : selectedPaymentMethod;
  return { existingMethods, newMethods, selectedMethodType, isIdealAvailable };
}
