/** What a terminal says of a payment, in its codes and words. Everything else that it answers tells of the card. */
export interface TerminalPaymentResult {
  errorCondition: string;
  result: string;
  transactionId: string;
  message: string;
  refusalReason: string;
  warnings: string;
  errors: string;
}

interface TerminalResponse {
  SaleToPOIResponse?: {
    PaymentResponse?: {
      Response?: { ErrorCondition?: string; Result?: string; AdditionalResponse?: string };
      SaleData?: { SaleTransactionID?: { TransactionID?: string } };
    };
  };
}

/** Nothing, for an answer that isn't one to a payment. */
export function parseTerminalPaymentResponse(answer: unknown): TerminalPaymentResult | null {
  const { Response, SaleData } =
    (answer as TerminalResponse | null)?.SaleToPOIResponse?.PaymentResponse ?? {};
  if (!Response || !SaleData?.SaleTransactionID) return null;
  const words = new URLSearchParams((Response.AdditionalResponse ?? '').replaceAll('&amp;', '&'));
  const word = (name: string) => words.get(name) ?? '';
  return {
    errorCondition: Response.ErrorCondition ?? '',
    result: Response.Result ?? '',
    transactionId: SaleData.SaleTransactionID.TransactionID ?? '',
    message: word('message'),
    refusalReason: word('refusalReason'),
    warnings: word('warnings'),
    errors: word('errors'),
  };
}
