interface Candidate {
  canSendTransfer: boolean;
  /** Null for a person's own wallet. */
  locationId?: string | null;
}

interface Person {
  permissions: { allLocations: boolean; editBillingInfo: boolean };
  locationIds: readonly string[] | undefined;
}

/** The wallets from which a person may send money: those of their locations, if they see to billing, and their own. */
export const getTransferSourceWallets = <Wallet extends Candidate>(
  wallets: readonly Wallet[],
  { permissions: { allLocations, editBillingInfo }, locationIds }: Person,
) =>
  wallets.filter(({ canSendTransfer, locationId }) => {
    const isTheirs = !locationId || (editBillingInfo && (allLocations || locationIds?.includes(locationId)));
    return canSendTransfer && isTheirs;
  });
