/*
 * Renders the part of the item form that is special to gift cards, along with the placeholder
 * shown while an item loads. No field keeps state here: values come from the overrides, and each
 * change goes back through setOverrides as an update of the current overrides. The discount fields
 * are passed in ready-made, so that they can sit between the price and the expiration.
 */
import { type ReactNode } from 'react';
import { GIFT_CARD_VALIDITY_PERIODS } from '#src/catalog/wire.ts';
import { GiftCardIsGiftCheckbox, SendPurchaseEmailCheckbox } from '#src/checkout/cart/giftCardOptions.tsx';
import { formatValidityPeriod } from '#src/checkout/items/itemTexts.ts';
import { __ } from '#src/checkout/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { toGiftCardExpirationPeriod, toGiftCardValidity } from './giftCardValidity.ts';
import { type FieldsProps, sideBySide } from './itemFields.tsx';
import { GIFT_CARD_ITEM_FIELDS as FIELDS, type GiftCardOverrides } from './itemOverrides.ts';
import { MoneyField } from '#src/checkout/new-sale/MoneyField.tsx';

interface GiftCardFieldsProps extends FieldsProps {
  /**
   * The same object as overrides.giftCard, passed separately so that its type rules out a missing
   * card.
   */
  giftCard: GiftCardOverrides;
  isDisabled: boolean;
  discountFields: ReactNode;
}

/**
 * While price and value are equal, changeValue moves both: with 50 and 50, entering 60 gives 60
 * and 60. With a price of 45 and a value of 50, the price stays 45. They are compared as numbers,
 * so "50" equals "50.00", and two empty fields are equal as well, which lets the price of a new
 * card follow its value from the first digit.
 */
export function GiftCardFields(props: GiftCardFieldsProps) {
  const { giftCard, details, overrides, setOverrides, errors, isDisabled, discountFields } = props;
  const { canEditPrice } = details;
  // Merges into the card of the latest overrides, so that two changes in a row don't undo each
  // other. The assertion holds because this form is only rendered when the overrides have a gift
  // card.
  const change = (changes: Partial<GiftCardOverrides>) =>
    setOverrides((current) => ({ ...current, giftCard: { ...current.giftCard!, ...changes } }));

  // A card's price equals its value until another price is entered.
  const changeValue = (value: string) =>
    setOverrides((current) => ({
      ...current,
      giftCard: { ...current.giftCard!, value },
      listPrice: Number(current.listPrice) === Number(current.giftCard!.value) ? value : current.listPrice,
    }));

  // The select works with one string and the overrides with three properties: "months_3" is stored
  // as LIMITED, MONTHS and 3, and converted back for display. A custom code of null means the box
  // is unticked, while an empty string means it is ticked with nothing typed yet, so the two must
  // not be treated alike. The gift checkbox shows the opposite of claimByBuyer, hence the negation
  // in both directions.
  return (
    <>
      <div className={sideBySide}>
        <MoneyField
          name={FIELDS.VALUE}
          label={__('Gift card value')}
          value={giftCard.value}
          error={errors.value}
          disabled={isDisabled}
          onChange={changeValue}
        />
        <MoneyField
          name={FIELDS.RETAIL_PRICE}
          label={__('Price')}
          value={overrides.listPrice ?? ''}
          error={canEditPrice ? errors.retailPrice : undefined}
          disabled={!canEditPrice}
          onChange={(listPrice) => setOverrides((current) => ({ ...current, listPrice }))}
        />
      </div>
      {discountFields}
      <Select
        name={FIELDS.EXPIRATION_PERIOD}
        label={__('Expiration')}
        value={toGiftCardExpirationPeriod(giftCard)}
        onChange={({ target }) => change(toGiftCardValidity(target.value))}
      >
        {GIFT_CARD_VALIDITY_PERIODS.map((period) => (
          <Select.Option key={period} value={period}>
            {formatValidityPeriod(toGiftCardValidity(period))}
          </Select.Option>
        ))}
      </Select>
      <Checkbox
        name={FIELDS.CUSTOM_CODE_ENABLED}
        label={__('Use a custom code')}
        isChecked={giftCard.customCode !== null}
        onChange={({ target }) => change({ customCode: target.checked ? '' : null })}
      />
      {giftCard.customCode !== null && (
        <TextField
          name={FIELDS.CUSTOM_CODE}
          label={__('Gift card code')}
          autoComplete="off"
          value={giftCard.customCode}
          error={errors.customCode}
          onChange={({ target }) => change({ customCode: target.value.trim() })}
        />
      )}
      <GiftCardIsGiftCheckbox
        name={FIELDS.IS_GIFT}
        value={!giftCard.claimByBuyer}
        onChange={(isGift) => change({ claimByBuyer: !isGift })}
      />
      <SendPurchaseEmailCheckbox
        name={FIELDS.SHOULD_SEND_EMAIL_TO_BUYER}
        value={giftCard.shouldSendEmailToBuyer}
        onChange={(shouldSendEmailToBuyer) => change({ shouldSendEmailToBuyer })}
      />
    </>
  );
}

/**
 * The placeholder height of one ordinary field.
 */
const FIELD = 76;

/**
 * A gift card gets seven placeholders and other items three, so the dialog's height changes less
 * when the form arrives. The lists are fixed, so the index will do as a key.
 */
export const ItemFieldsSkeleton = ({ isGiftCard }: { isGiftCard: boolean }) =>
  (isGiftCard ? [FIELD, FIELD, FIELD, 24, 40, 54, FIELD] : [FIELD, FIELD, FIELD]).map((height, index) => (
    <Skeleton key={index} height={height} />
  ));
