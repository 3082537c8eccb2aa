/*
 * Builds the labelled rows and bordered blocks of a detail view. The price, link and contact rows
 * turn a missing value into something falsy and pass it to DetailRow, which puts a dash in its
 * place. ExpandableTextRow uses DetailRow only if there is no text, and lays out longer text
 * itself.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { buildMailtoLink } from '#src/core/paths/contactLinks.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { ShowMore } from '#src/shared-ui/texts/ShowMore.tsx';

const card = css({
  paddingBlock: '200',
  paddingInline: '250',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
});

const belowItems = css({ marginBlockStart: '150' });

interface BlockProps {
  title: string;
  /** What the rows add up, above them. */
  items?: ReactNode;
  children: ReactNode;
}

export const DetailBlock = ({ title, items, children }: BlockProps) => (
  <section className={card}>
    <Text as="h2" font="header-xs-semibold" css={{ marginBlockEnd: '200' }}>
      {title}
    </Text>
    {items}
    <DescriptionList className={items ? belowItems : undefined}>{children}</DescriptionList>
  </section>
);

interface RowProps {
  label: string;
  qaType?: string;
}

/**
 * Zero is kept as a real value, while undefined, null, false and an empty string become a dash.
 * The rows below rely on this when they pass the result of an && expression.
 */
export const DetailRow = ({ label, value, qaType }: RowProps & { value?: ReactNode }) => (
  <DescriptionList.Item direction="row" title={label}>
    <DescriptionList.Item.Description qaType={qaType}>
      {value === 0 ? value : value || '-'}
    </DescriptionList.Item.Description>
  </DescriptionList.Item>
);

/**
 * Number.isFinite converts nothing, so null, undefined and NaN give false and end as a dash, while
 * 0 is formatted as a price. It doesn't narrow the type either, hence the assertion.
 */
export function PriceRow({ value, ...rest }: RowProps & { value?: number | null }) {
  const { formatPrice } = usePriceFormatter();
  return <DetailRow {...rest} value={Number.isFinite(value) && formatPrice({ price: value! })} />;
}

/**
 * The target decides: a text without linkTo is shown as a dash, not as plain text.
 */
export const DetailLinkRow = ({
  linkText,
  linkTo,
  ...rest
}: RowProps & { linkText?: string; linkTo?: string | null }) => (
  <DetailRow {...rest} value={linkTo && <Link text={linkText} linkTo={linkTo} />} />
);

interface ContactProps {
  noLink?: boolean;
  qaType?: string;
}

/**
 * The address may be built from a missing value, such as "tel:undefined". This does no harm,
 * because it is used only if there is a text to show.
 */
function ContactRow({
  text,
  address,
  noLink,
  ...rest
}: RowProps & ContactProps & { text?: string | null; address: string }) {
  // The fixed direction keeps the plus sign and the groups of a phone number in order on a page
  // that runs from right to left.
  const shown = <bdi dir="ltr">{text}</bdi>;
  return (
    <DetailRow
      {...rest}
      value={text && (noLink ? shown : <Link text={shown} linkTo={address} isExternal />)}
    />
  );
}

export const SupplierEmailRow = ({ email, ...rest }: ContactProps & { email?: string | null }) => (
  <ContactRow {...rest} label={__('Email')} text={email} address={buildMailtoLink({ to: email ?? '' })} />
);

export const SupplierPhoneRow = ({
  phoneNumber,
  ...rest
}: ContactProps & { phoneNumber?: string | null }) => (
  <ContactRow
    {...rest}
    label={__('Phone')}
    text={phoneNumber && formatPhoneNumber(phoneNumber)}
    address={`tel:${phoneNumber}`}
  />
);

export function ExpandableTextRow({ label, value, qaType }: RowProps & { value?: string | null }) {
  if (!value) return <DetailRow label={label} qaType={qaType} />;
  // The line height is given twice, as 21 to ShowMore and as 21px to the text, and the two have to
  // agree. Seven lines then take 147 pixels.
  return (
    <DescriptionList.Item title={label}>
      <DescriptionList.Item.Description>
        <ShowMore lineClamp={7} lineHeight={21} showMoreText={__('Show more')} showLessText={__('Show less')}>
          <Text preWrap dir="auto" qaType={qaType} css={{ lineHeight: '[21px]' }}>
            {value}
          </Text>
        </ShowMore>
      </DescriptionList.Item.Description>
    </DescriptionList.Item>
  );
}
