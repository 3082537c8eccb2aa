/*
 * Shapes a sold voucher for display, and prints or emails vouchers through `vouchersApi`. The
 * shaping replaces missing fields with fixed defaults, so its readers need no null checks for
 * them. Both requests catch their own failures, show an error and report the outcome in the value
 * they resolve with, so callers should test that value rather than catch.
 */
import { vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { p__ } from '#src/checkout/texts.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

type Word = string | null | undefined;

/**
 * Any of these fields may be missing or null, and `value` may be a number. Codes lacking an id or
 * a code are dropped during shaping.
 */
interface SentVoucher extends Partial<Record<'id' | 'title' | 'color' | 'expirationPeriod', Word>> {
  value?: Word | number;
  voucherCode?: readonly ({ id?: Word; code?: Word } | null)[] | null;
}

/** Metallic marks a used voucher elsewhere; the sale shows it as it was sold. */
export const normaliseSaleVoucher =
  (defaultColor = 'purple') =>
  <Voucher extends SentVoucher>({
    id,
    title,
    color,
    expirationPeriod,
    value,
    voucherCode,
    ...rest
  }: Voucher) => ({
    ...rest,
    id: id ?? '',
    title: title ?? '',
    color: color && color !== 'metallic' ? color : defaultColor,
    expirationPeriod: expirationPeriod ?? undefined,
    value: String(value ?? ''),
    voucherCode: (voucherCode ?? []).flatMap((one) =>
      one?.id && one.code ? { id: one.id, code: one.code } : [],
    ),
  });

type Dedication = Record<'firstName' | 'lastName' | 'personalisedMessage', string>;

/** Returns the file's address, or nothing after a failure for which the person has seen an error. */
export async function printSaleVouchers(
  saleId: string,
  { firstName, lastName, personalisedMessage }: Dedication,
): Promise<string> {
  const attributes = {
    customName: fullNameOf({ firstName, lastName }),
    customMessage: personalisedMessage,
  };
  // The download sits inside the same `try`, so a voucher that was created but could not be
  // downloaded also ends in ''.
  try {
    const { body } = await vouchersApi.printVoucher(saleId, {
      data: { type: 'print-voucher', attributes },
    });
    const { url } = body.data.attributes;
    await downloadFile(url, { fileNameWithExtension: `voucher_${saleId}.pdf` });
    return url;
  } catch (error) {
    reportAndToastError(error);
    return '';
  }
}

/** Tells whether it was sent. */
export async function sendVoucherCodeEmail(
  codeId: string,
  attributes: Dedication & { email: string },
): Promise<boolean> {
  // The success toast is shown here, so a caller that gets true need not add its own.
  try {
    await vouchersApi.sendVoucherEmail(codeId, { data: { type: 'send-email', attributes } });
    toastService.addSuccessToast(p__('vouchers', 'Voucher has been sent.'));
    return true;
  } catch (error) {
    reportAndToastError(error);
    return false;
  }
}
