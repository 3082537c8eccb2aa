/*
 * Turns signed terms into an active loan. The document leads to the offer, the offer to the
 * entity, and the entity to the capital feature that shows who the loan was prepared for. All
 * refusals come before the loan is added, so a refused request leaves offer and document as they
 * were. After that the signature is saved, the offer removed, the wallets' loans updated and the
 * change published.
 */
import { keepLoans, walletsOfHolder } from '#sandbox/engines/wallets/loans.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { uploadedFile } from '#sandbox/storage/storage.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import { LOAN_PURPOSES } from '#src/payment-processing/wallet/wire.ts';
import { entityOfHolder } from '#sandbox/engines/wallets/accountHolders.ts';
import type { Loan, LoanDocument } from '#sandbox/model/loans.ts';
import { writerOf } from '#sandbox/world/author.ts';

export interface LoanRequest {
  termsOfServiceDocumentId: string;
  destinationWalletId: string;
  purposes: string[];
  signature: NonNullable<LoanDocument['signature']>;
}

/** The loan follows the signed terms, not the current offer. An offer can only be taken once. */
export function takeLoan(visit: Visit, request: LoanRequest): Loan {
  const { world, tables, workspace, own } = visit;
  const { destinationWalletId: walletId, signature } = request;
  const {
    id: documentId,
    offerId,
    signatoryId,
  } = own(tables.loanDocuments, request.termsOfServiceDocumentId);
  const offer = tables.loanOffers.get(offerId);
  if (!offer) throw new Refusal(409, 'This offer has already been accepted.');
  const entity = entityOfHolder(tables, workspace.id, offer.accountHolderId);
  // Without a capital feature the left side is undefined and differs too. So this refuses both an
  // unprepared loan and one prepared for another person than the document names.
  if (!entity || tables.capitalFeatures.get(entity.id)?.signatoryId !== signatoryId)
    throw new Refusal(409, 'This loan hasn’t been prepared yet.');
  // Filtering the known list drops unknown purposes and duplicates and fixes the order:
  // "equipment" sent twice is stored once. A request with only unknown purposes counts as empty.
  const purposes = LOAN_PURPOSES.filter((purpose) => request.purposes.includes(purpose));
  if (!purposes.length) throw new Refusal(422, 'Choose what the loan is for.');
  uploadedFile(visit, signature.presignId);

  const writer = writerOf(world);
  // Has to run before the wallets are looked up, so that the check sees them as it leaves them.
  keepWallets(writer, workspace);
  if (!walletsOfHolder(tables, workspace.id, offer.accountHolderId).some(({ id }) => id === walletId))
    throw new Refusal(422, 'This wallet belongs to someone else.');

  const { amount, fee, repaymentRate, repaymentMaxDays, accountHolderId } = offer;
  // `collectedUntil` is today in the time zone of the business, which can differ from the UTC date
  // in `createdAt`.
  const loan = tables.loans.add({
    id: tables.loans.newId(workspace.id),
    businessId: workspace.id,
    accountHolderId,
    amount,
    fee,
    repaymentRate,
    repaymentMaxDays,
    walletId,
    purposes,
    documentId,
    status: 'ACTIVE',
    createdAt: writer.now,
    activatedAt: writer.now,
    repaidAt: null,
    collectedUntil: todayIn(world, workspace.timeZone).toString(),
  });
  tables.loanDocuments.change(documentId, { signature });
  // Removing the offer is what makes a second attempt with the same document fail at the lookup
  // above.
  tables.loanOffers.remove(offerId);
  // Comes after the loan is stored, so that the new loan is included.
  keepLoans(writer, workspace);
  world.publish({ table: 'loans', businessId: workspace.id, ids: [loan.id] });
  return loan;
}
