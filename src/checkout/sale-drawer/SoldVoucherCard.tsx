/*
 * Shows one voucher of a sale as a card with its title, codes and value, and offers to preview,
 * print or email it unless the sale is voided. The card keeps which of the three is open in a
 * single state and mounts the matching sheet or dialog. Print and email share one form, which
 * validates the recipient, calls the matching function of saleVouchers.ts and closes itself
 * through the card's callback when that call succeeds.
 */
import { type ChangeEvent, type ReactNode, useState } from 'react';
import { THUMBNAIL_GRADIENTS, VoucherThumbnail } from '#src/catalog/shared/VoucherThumbnail.tsx';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { __, p__ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { EmailField } from '#src/design-system/fields/EmailField.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { SideSheet } from '#src/design-system/modal/SideSheet.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { emailValidator, requiredValidator } from './saleFormParts.tsx';
import { normaliseSaleVoucher, printSaleVouchers, sendVoucherCodeEmail } from './saleVouchers.ts';
import type { DrawerSale } from './useSale.ts';

const body = css({ display: 'grid', gap: '150', paddingBlock: '150', paddingInline: '200' });
const row = css({ display: 'flex', alignItems: 'center', gap: '150' });
const words = css({ flex: '1', display: 'grid' });
const actions = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });
/**
 * The background is missing here because it depends on the voucher's colour and is set inline
 * where the preview is rendered.
 */
const face = css({
  display: 'grid',
  gap: '200',
  padding: '300',
  borderRadius: 'xl',
  color: 'foreground.onLoud',
});

interface VoucherProps {
  sale: DrawerSale;
  voucher: DrawerSale['vouchers'][number];
}

export function SoldVoucherCard({ sale, voucher }: VoucherProps) {
  const { title, color, value, voucherCode } = normaliseSaleVoucher()(voucher);
  // One value for all three, so two of them can't be open together; undefined means that none is.
  const [open, setOpen] = useState<'preview' | 'print' | 'email'>();
  const close = () => setOpen(undefined);
  // Without codes this text is empty, which hides the email button. That button is the one way to
  // reach the email dialog, so the dialog can count on voucherCode[0] being there. With several
  // codes, all are shown but the id of the first is the one used for the email.
  const codes = voucherCode.map(({ code }) => code).join(comma());
  return (
    <>
      <Card>
        <div className={body}>
          <div className={row}>
            <VoucherThumbnail color={color} />
            <div className={words}>
              <Text font="body-s-semibold" overflow="ellipsis">
                {title}
              </Text>
              <Text font="body-xs-regular" color="neutralFaded">
                {codes}
              </Text>
            </div>
            <Price font="body-s-semibold" noWrap price={value} />
          </div>
          {!sale.voided && (
            <div className={actions}>
              <Button variant="secondary" size="s" onAction={() => setOpen('preview')}>
                {__('Preview')}
              </Button>
              <Button variant="secondary" size="s" onAction={() => setOpen('print')}>
                {__('Print voucher')}
              </Button>
              {codes && (
                <Button variant="secondary" size="s" onAction={() => setOpen('email')}>
                  {__('Email voucher')}
                </Button>
              )}
            </div>
          )}
        </div>
      </Card>
      {open === 'preview' && (
        <VoucherPreviewDrawer handleClose={close}>
          <div className={face} style={{ background: THUMBNAIL_GRADIENTS[color] }}>
            <Text font="header-xs-semibold" color="onLoud">
              {title}
            </Text>
            <Price font="header-l-semibold" color="onLoud" price={value} />
            <Text font="body-s-semibold" color="onLoud">
              {codes}
            </Text>
          </div>
        </VoucherPreviewDrawer>
      )}
      {(open === 'print' || open === 'email') && (
        <DedicationDialog
          sale={sale}
          codeId={open === 'email' ? voucherCode[0]!.id : undefined}
          onClose={close}
        />
      )}
    </>
  );
}

/**
 * The sheet is open for as long as it is mounted, so the parent has to stop rendering it in
 * handleClose; calling handleClose changes nothing in the sheet itself.
 */
export function VoucherPreviewDrawer({
  title = p__('vouchers', 'Voucher preview'),
  handleClose,
  children,
}: {
  title?: string;
  handleClose: () => void;
  children: ReactNode;
}) {
  return (
    <SideSheet isOpen title={title} onClose={handleClose}>
      <SideSheet.Header qaType="preview" />
      <SideSheet.Body>
        <SideSheet.Body.Section>{children}</SideSheet.Body.Section>
      </SideSheet.Body>
    </SideSheet>
  );
}

/**
 * The recipient of a voucher. If it has a code, it can be sent by email; otherwise the sale's vouchers can be printed.
 */
function DedicationDialog({
  sale,
  codeId,
  onClose,
}: {
  sale: DrawerSale;
  /**
   * Selects the mode of the whole dialog: with an id it emails that code, without one it prints
   * the vouchers of the sale.
   */
  codeId?: string;
  onClose: () => void;
}) {
  // The state starts empty each time the dialog is mounted, so closing it discards what was typed.
  // When printing, email stays empty but is still part of the values that are passed on.
  const [values, setValues] = useState({ firstName: '', lastName: '', personalisedMessage: '', email: '' });
  // Keeps the errors hidden until the first attempt to submit, so that an untouched form doesn't
  // open with messages.
  const [isTried, setIsTried] = useState(false);
  // Worked out again at each render from the current values, so a message goes away as soon as its
  // field is corrected. Email is checked only when there is a codeId; otherwise its hidden field
  // would block printing.
  const errors: Partial<typeof values> = {
    firstName: requiredValidator(__('First name'))(values.firstName),
    email: codeId && emailValidator(values.email),
  };
  // Connects one input to its entry in values. The name is both the key that is read and the key
  // that is written, so it must match a key of the initial state.
  const field = (name: keyof typeof values) => ({
    name,
    value: values[name],
    error: isTried ? errors[name] : undefined,
    onChange: ({ target }: ChangeEvent<{ value: string }>) => setValues({ ...values, [name]: target.value }),
  });

  async function submit() {
    // Comes before the check, because the early return below must still make the messages appear.
    setIsTried(true);
    if (errors.firstName || errors.email) return;
    // Closes only if the call resolves to a truthy result. Otherwise the dialog stays open with
    // the entered values, and the user can try again.
    if (await (codeId ? sendVoucherCodeEmail(codeId, values) : printSaleVouchers(sale.id, values))) onClose();
  }

  return (
    <CheckoutDialog
      title={codeId ? __('Email voucher') : __('Print voucher')}
      submitLabel={codeId ? __('Send') : __('Download PDF')}
      onSubmit={submit}
      onClose={onClose}
    >
      <TextField label={__('First name')} maxLength={100} {...field('firstName')} />
      <TextField label={__('Last name')} maxLength={100} {...field('lastName')} />
      {codeId && <EmailField label={__('Email address')} {...field('email')} />}
      <TextArea label={__('Personal message')} maxLength={500} {...field('personalisedMessage')} />
    </CheckoutDialog>
  );
}
