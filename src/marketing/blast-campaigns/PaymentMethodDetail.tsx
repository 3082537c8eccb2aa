import { css } from '#src/design-system/foundations/css.ts';
import { PaymentBrandAvatar } from '#src/settings/shared/PaymentBrandAvatar.tsx';

const method = css({ display: 'inline-flex', alignItems: 'center', gap: '100' });

/** A card or an account of the business, by its brand and how it is called. */
export const PaymentMethodDetail = ({ variant, label }: { variant: string; label: string }) => (
  <span className={method}>
    <PaymentBrandAvatar size="2xs" variant={variant} />
    <span dir="ltr">{label}</span>
  </span>
);
