import { createContext, type ReactNode, use, useState } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useReturnFromBank } from '#src/payment-processing/payment-form/useReturnFromBank.ts';
import {
  PLATFORM_PAYMENT_METHOD as METHOD,
  type PlatformPaymentMethod,
} from '#src/payment-processing/wire.ts';
import {
  canPay,
  findOnFile,
  type PaymentMethodOnFile,
  readPaymentMethodsOnFile,
  selectFirst,
  toPreferredBalance,
  useWorkspacePaymentsQuery,
  type WhoseMethods,
} from './paymentMethodsOnFile.ts';
import { readCardByRest, useReadsMethodsByGraphql } from './providerCard.ts';

interface PaymentMethodSelection {
  whose: WhoseMethods;
  /** Null until the saved payment methods are known. */
  selectedPaymentMethod: PlatformPaymentMethod | null;
  /** The method that the person has chosen. */
  chosenPaymentMethod: PlatformPaymentMethod | null;
  handlePaymentMethodSelection: (method: PlatformPaymentMethod | null) => void;
  /** The wallet or the credits, if the business prefers to pay with them. Suggested wherever they are offered. */
  preferredBalance: PlatformPaymentMethod | null;
  creditsBalance?: string;
  /** Whether the selected method can pay once the form has been filled in. */
  ensureValidPaymentMethod: boolean;
  /** The selected method, if it is on file. */
  partnerPaymentMethodOnFile: PaymentMethodOnFile | null;
  /** `null` while they are loading, and if that failed. */
  partnerPaymentMethodsOnFile: readonly PaymentMethodOnFile[] | null;
  refetchPartnerPaymentMethods: () => Promise<void>;
  /** Reads them without the cache, after somebody has just added one. */
  readPaymentMethods: () => Promise<readonly PaymentMethodOnFile[]>;
  /** Nobody should press "Pay" before they see which method is used. */
  isLoading: boolean;
  error: unknown;
}

const NOTHING_SELECTED: PaymentMethodSelection = {
  whose: {},
  selectedPaymentMethod: null,
  chosenPaymentMethod: null,
  preferredBalance: null,
  handlePaymentMethodSelection: () => {},
  ensureValidPaymentMethod: false,
  partnerPaymentMethodOnFile: null,
  partnerPaymentMethodsOnFile: null,
  refetchPartnerPaymentMethods: () => Promise.resolve(),
  readPaymentMethods: () => Promise.resolve([]),
  isLoading: false,
  error: undefined,
};

export const PlatformPaymentMethodContext = createContext(NOTHING_SELECTED);

export const usePaymentMethodSelection = () => use(PlatformPaymentMethodContext);

const WITHOUT_METHOD_ON_FILE: readonly PlatformPaymentMethod[] = [
  METHOD.NEW_CARD,
  METHOD.IDEAL,
  METHOD.QUORVEL_WALLET,
  METHOD.CREDITS,
];

const readMethods = ({ isByGraphql, ...whose }: WhoseMethods & { isByGraphql: boolean }) =>
  isByGraphql ? readPaymentMethodsOnFile(whose) : readCardByRest(whose.pid);

const choiceOf = (
  methods: readonly PaymentMethodOnFile[] | null,
  selectedPaymentMethod: PlatformPaymentMethod | null,
) => {
  const partnerPaymentMethodOnFile = findOnFile(methods ?? [], selectedPaymentMethod);
  return {
    selectedPaymentMethod,
    partnerPaymentMethodOnFile,
    ensureValidPaymentMethod:
      (selectedPaymentMethod !== null && WITHOUT_METHOD_ON_FILE.includes(selectedPaymentMethod)) ||
      canPay(partnerPaymentMethodOnFile),
  };
};

/** A choice of its own, for a dialog that saves it: until then, the page around it stays as it is. */
export function PaymentMethodDraft({ children }: { children: ReactNode }) {
  const page = usePaymentMethodSelection();
  const [chosen, setChosen] = useState(page.chosenPaymentMethod);
  const draft = {
    ...page,
    ...choiceOf(page.partnerPaymentMethodsOnFile, chosen ?? page.selectedPaymentMethod),
    chosenPaymentMethod: chosen,
    handlePaymentMethodSelection: setChosen,
  };
  return <PlatformPaymentMethodContext value={draft}>{children}</PlatformPaymentMethodContext>;
}

/** Needed around every form in which the business pays the platform. */
export function BillingPaymentMethodProvider({
  children,
  pid,
  legalEntityId,
}: WhoseMethods & { children: ReactNode }) {
  const [chosen, setChosen] = useState<PlatformPaymentMethod | null>(null);
  const { isReturning } = useReturnFromBank({ pid, legalEntityId });
  const question = { pid, legalEntityId, isByGraphql: useReadsMethodsByGraphql() };
  const onFile = useNewestRead(isReturning ? undefined : question, readMethods);
  const last = useWorkspacePaymentsQuery(pid, { skip: isReturning });

  const methods = (!last.fetching && onFile.data) || null;
  const selected = methods && (chosen ?? selectFirst(methods, last.data?.lastPaymentMethodType));
  return (
    <PlatformPaymentMethodContext
      value={{
        whose: { pid, legalEntityId },
        ...choiceOf(methods, selected),
        chosenPaymentMethod: chosen,
        preferredBalance: toPreferredBalance(last.data?.paymentPreference),
        creditsBalance: last.data?.creditsBalance,
        handlePaymentMethodSelection: setChosen,
        partnerPaymentMethodsOnFile: methods,
        refetchPartnerPaymentMethods: onFile.reload,
        readPaymentMethods: () => readMethods(question),
        isLoading: !methods && !onFile.error,
        error: onFile.data ? undefined : onFile.error,
      }}
    >
      {children}
    </PlatformPaymentMethodContext>
  );
}
