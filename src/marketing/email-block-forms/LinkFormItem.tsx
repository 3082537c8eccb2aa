/*
 * Edits a link in a live form, either as a plain address or as a choice among the parts of a
 * business's offer. The form stores nothing but the address: which part it leads to is worked out
 * on each render, by comparing it with the links from bookingLinks. Choosing a part writes its
 * link, and choosing a custom address opens a text field that edits the same form field.
 */
import { useState } from 'react';
import { useUnsoldKind } from '#src/core/flags/useFlag.ts';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { bookingLinks, LINK_GENERATOR_KEYS } from '#src/marketing/link-generator/bookingLinks.ts';
import { __ } from '#src/marketing/texts.ts';
import type { FormItem } from './blockForms.ts';
import { useLiveField } from './LiveForm.tsx';

/** What a link can lead to. */
export const OFFER_LINK_TYPES = {
  MENU: { value: 'menu', label: () => __('Entire Menu') },
  SERVICES: { value: 'services', label: () => __('Services') },
  VOUCHERS: { value: 'vouchers', label: () => __('Vouchers') },
  PAID_PLANS: { value: 'paid-plans', label: () => __('Memberships') },
  PACKAGES: { value: 'packages', label: () => __('Packages') },
  GIFT_CARDS: { value: 'gift-cards', label: () => __('Gift cards') },
  CUSTOM: { value: 'custom', label: () => __('Custom URL') },
} as const;
type OfferLinkType = (typeof OFFER_LINK_TYPES)[keyof typeof OFFER_LINK_TYPES]['value'];
const TYPES = Object.values(OFFER_LINK_TYPES);

/**
 * Narrows the plain string that a select hands over. The empty placeholder is not among the types,
 * so it never reaches onChange.
 */
const isOfferLinkType = (value: string): value is OfferLinkType => TYPES.some((type) => type.value === value);

/**
 * The whole menu goes by another key in bookingLinks, 'all-offer'; the other types are keys there
 * as they stand. The custom type is excluded because it has no link of its own.
 */
const linkOf = (type: Exclude<OfferLinkType, 'custom'>) =>
  bookingLinks[type === 'menu' ? 'all-offer' : type]().default;

/** A link that is narrowed to one item doesn't count as a link to a whole part of the offer. */
function leadsTo(link: string, offer: string) {
  if (!URL.canParse(link)) return false;
  const [given, whole] = [new URL(link), new URL(offer)];
  // Other query parameters make no difference, so a link with an extra one still counts as the
  // whole part. The path must match exactly, including a slash at its end.
  return (
    given.origin + given.pathname === whole.origin + whole.pathname &&
    !Object.values(LINK_GENERATOR_KEYS).some((name) => given.searchParams.has(name))
  );
}

interface OfferTypeSelectProps {
  name: string;
  label: string;
  value: OfferLinkType | '';
  error?: string;
  onChange: (type: OfferLinkType) => void;
}

export function OfferTypeSelect({ value, onChange, ...field }: OfferTypeSelectProps) {
  // The unsold kind is left out of the options unless it is the current value, since an existing
  // link must still find its option.
  const unsold = useUnsoldKind();
  return (
    <Select
      {...field}
      value={value}
      onChange={({ target }) => isOfferLinkType(target.value) && onChange(target.value)}
    >
      <Select.Option value="" disabled>
        {__('Select an option')}
      </Select.Option>
      {TYPES.filter((type) => type.value !== unsold || type.value === value).map((type) => (
        <Select.Option key={type.value} value={type.value}>
          {type.label()}
        </Select.Option>
      ))}
    </Select>
  );
}

const ADDRESS_START = 'https://';
const column = css({ display: 'grid', gap: '200' });

function Address({ name, label, placeholder }: Pick<FormItem, 'name' | 'label' | 'placeholder'>) {
  const { value = '', error, setValue } = useLiveField<string>(name);
  return (
    <TextField
      name={name}
      label={label}
      placeholder={placeholder}
      value={value}
      error={error}
      inputMode="url"
      inputDir="ltr"
      onChange={({ target }) => setValue(target.value)}
    />
  );
}

function OfferLink({ name, label }: Pick<FormItem, 'name' | 'label'>) {
  const { value: link = '', error, setValue } = useLiveField<string>(name);
  // The custom type has to be ruled out before linkOf is called. If several parts matched, the
  // first in the order of OFFER_LINK_TYPES would win.
  const offer = TYPES.find(({ value }) => value !== 'custom' && leadsTo(link, linkOf(value)))?.value;
  // Read from the link only on mounting, then changed only by a choice. It can't be derived on
  // each render: an emptied custom address looks like no choice at all, and the text field would
  // vanish while someone is editing in it.
  const [isCustom, setIsCustom] = useState(Boolean(link) && !offer);
  const shown = isCustom ? 'custom' : (offer ?? '');

  function choose(type: OfferLinkType) {
    setIsCustom(type === 'custom');
    setValue(type === 'custom' ? '' : linkOf(type));
  }
  // The error shows in one place only: at the address field if that is open, otherwise at the
  // select.
  return (
    <div className={column}>
      <OfferTypeSelect
        name={`${name}Type`}
        label={label}
        value={shown}
        error={isCustom ? undefined : error}
        onChange={choose}
      />
      {isCustom && <Address name={name} label={__('Custom URL')} placeholder={ADDRESS_START} />}
    </div>
  );
}

/** Where a part of the email leads: to a part of the business's offer, or to any address. */
export const LinkFormItem = (item: FormItem) =>
  item.withOffer ? <OfferLink {...item} /> : <Address {...item} />;
