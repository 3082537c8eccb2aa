/** A terminal's result for a payment, in its own codes. Everything else in its answer is about the card. */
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

/** Returns null for an answer that isn't about a payment. */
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
