/*
 * Describes the answers that the loan wizard collects and fills them in from what was saved. A
 * saved answer comes first, then the offer or signatory if there is exactly one, and last an empty
 * value.
 */
import type { LoanPurpose } from '#src/payment-processing/wallet/wire.ts';
import type { GrantOffer } from './loanOffers.ts';

export interface Signatory {
  id: string;
  legalName: string;
}

export interface CapitalWizardValues {
  /** What the loan will be used for. */
  loanIntend: readonly LoanPurpose[];
  selectedOfferId: string;
  selectedSignatoryId: string;
  /** The signatory's full name. */
  userName: string;
  /**
   * Stays undefined until a wallet is saved; a single wallet isn't chosen in advance here.
   */
  destinationWalletId?: string;
}

interface Known {
  saved: Partial<CapitalWizardValues>;
  offers: readonly Pick<GrantOffer, 'id'>[];
  signatories: readonly Signatory[];
}

/**
 * An empty list gives undefined just as a longer one does.
 */
const onlyOne = <Item>(items: readonly Item[]) => (items.length === 1 ? items[0] : undefined);

/** The person's choices; where only one choice exists, that one. */
export function getCapitalWizardValues({ saved, offers, signatories }: Known): CapitalWizardValues {
  // This person's name is used only if no signatory id was saved. A saved id without a saved name
  // leaves the name empty, so that one person's id isn't paired with another's name.
  const signatory = onlyOne(signatories);
  return {
    loanIntend: saved.loanIntend ?? [],
    selectedOfferId: saved.selectedOfferId ?? onlyOne(offers)?.id ?? '',
    selectedSignatoryId: saved.selectedSignatoryId ?? signatory?.id ?? '',
    userName: saved.userName ?? (saved.selectedSignatoryId ? '' : (signatory?.legalName ?? '')),
    destinationWalletId: saved.destinationWalletId,
  };
}
