import type { TermsOfServiceDocument } from '#src/payment-processing/wallet/wire.ts';

/** UTF-8 JSON in Base64. What can't be read counts as no document. */
export function decodeTermsOfServiceDocument(
  answer: { content?: string | null } | null | undefined,
): TermsOfServiceDocument | null {
  if (!answer?.content) return null;
  try {
    const bytes = Uint8Array.from(atob(answer.content), (letter) => letter.charCodeAt(0));
    const document = JSON.parse(new TextDecoder().decode(bytes)) as TermsOfServiceDocument | null;
    return document && Array.isArray(document.sections) ? document : null;
  } catch {
    return null;
  }
}
