/*
 * Turns voucher values into a preview with a message above the card, the card itself and notes
 * below it. The raw values are made into finished texts here: the amount becomes money in the
 * provider's currency, the expiry a sentence and the services a label. VoucherVertical then only
 * has to draw them. The provider's name and currency come from the Redux store, the rest from
 * props.
 */
import { useSelector } from 'react-redux';
import { describeValidity } from '#src/catalog/shared/validityPeriods.ts';
import { getVoucherColorLabel } from '#src/catalog/shared/VoucherThumbnail.tsx';
import { __ } from '#src/catalog/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { getRedeemOnServicesLabel } from './voucherTerms.ts';
import { VoucherVertical } from './VoucherVertical.tsx';

/**
 * The zero minimum lets the column become narrower than its content, so a long word or code can't
 * push the preview wider than its container.
 */
const column = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  gap: '200',
  textAlign: 'center',
});
/**
 * Keeps the line breaks that the user typed but collapses repeated spaces.
 */
const TYPED = { whiteSpace: 'pre-line' } as const;

interface VoucherValues {
  description?: string;
  color: string;
  /**
   * Text that is parsed as a number for display; a missing or unreadable value is shown as zero.
   */
  value?: string;
  bookNowButtonEnabled?: boolean;
  notesEnabled?: boolean;
  notes?: string;
  expirationDate?: string | null;
  expirationPeriod?: string;
  /** 0 if it covers all services. */
  servicesCount?: number;
  /** The name and length of a single service. */
  offerItemsName?: string;
  /** In minutes. */
  servicePricingLevelDuration?: number;
}

interface VoucherTemplatePreviewProps {
  voucherValues: VoucherValues;
  /** A preview of a voucher that hasn't been sold: it has a period of validity instead of an end date. */
  wizardPreview?: boolean;
  /** The colour is a name of the palette, also one that can't be chosen. */
  normalizedColorValue?: boolean;
  /**
   * A placeholder sentence takes its place when this is missing or empty.
   */
  locationDescription?: string;
  recipientName?: string;
  personalisedMessage?: string;
  voucherCode?: string | readonly string[];
  printPreview?: boolean;
  imageUrl?: string;
  redeemText?: string;
  overWriteBackground?: string;
}

/**
 * The period counts only in the wizard. Otherwise, or when the wizard has no period, the end date
 * decides, and without a date the voucher has no expiry. A sold voucher with both is therefore
 * described by its date.
 */
function validityOf({ expirationPeriod, expirationDate }: VoucherValues, isInWizard?: boolean) {
  if (isInWizard && expirationPeriod) return describeValidity(expirationPeriod);
  return expirationDate
    ? __('Valid until %{expirationDate}', {
        expirationDate: formatDate(expirationDate),
      })
    : __('No expiry date');
}

/** A voucher with the texts above and below its card. */
export function VoucherTemplatePreview({
  voucherValues: values,
  recipientName,
  printPreview,
  ...preview
}: VoucherTemplatePreviewProps) {
  const providerName = useSelector(providerSelectors.getProviderName);
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  const isMobile = useIsMobile();
  // A personal message replaces the description, and an empty message falls back to it.
  const topText = preview.personalisedMessage || values.description;
  // An empty result becomes undefined so that VoucherVertical uses its own default colour.
  const color =
    (preview.normalizedColorValue ? values.color : getVoucherColorLabel(values.color)) || undefined;
  // "25.50" gives 25.5, while a missing value or "abc" gives NaN, which the fallback turns into 0.
  const amount = Number.parseFloat(values.value ?? '') || 0;

  // The fallbacks differ on purpose-relevant cases: an empty voucher code or location gives way to
  // a placeholder, whereas redeemText replaces the computed label even when it is an empty string.
  // A background from the caller wins over the grey one for phones. Book now is left out in print
  // even if it is enabled, and notes need both their switch and some text.
  return (
    <div className={column} data-qa="voucher-template-preview">
      {topText && (
        <Text font="body-s-semibold" overflow="break" css={TYPED}>
          {topText}
        </Text>
      )}
      {recipientName && (
        <div>
          <Text color="neutralFaded">{__('Voucher for')}</Text>
          <Text font="header-xs-semibold">{recipientName}</Text>
        </div>
      )}
      <VoucherVertical
        qaType={`voucher-preview-color-${color}`}
        color={color}
        onlyBorder={printPreview}
        overWriteBackground={preview.overWriteBackground ?? (isMobile ? 'grey-light-200' : undefined)}
        imageUrl={preview.imageUrl}
        locationName={providerName}
        locationDescription={preview.locationDescription || __('Your location address will appear here')}
        voucherValueText={__('Voucher value')}
        voucherValueBig={formatMoney(amount, { currencyCode })}
        voucherPrefix={__('Voucher code')}
        voucherCode={preview.voucherCode || 'XXXXXX'}
        bookNowButtonText={values.bookNowButtonEnabled && !printPreview ? __('Book now') : undefined}
        redeemText={
          preview.redeemText ??
          getRedeemOnServicesLabel(
            values.servicesCount,
            values.offerItemsName,
            values.servicePricingLevelDuration,
          )
        }
        validityPeriod={validityOf(values, preview.wizardPreview)}
        usageLimitText={__('Can be used over several visits')}
      />
      {values.notesEnabled && values.notes && (
        <div>
          <Text font="body-s-semibold">
            {__('Notes from %{provider_name}', { provider_name: providerName ?? '' })}
          </Text>
          <Text overflow="break" dir="auto" css={TYPED}>
            {values.notes}
          </Text>
        </div>
      )}
    </div>
  );
}
