/*
 * Builds the wording for sale dates and for items that came out of a package. Item names may carry
 * a detail after a bullet separator, and for package benefits that detail is swapped for a fixed
 * label.
 */
import { getPackageBenefitItemLabel } from '#src/checkout/sold-package/packageBenefits.ts';
import { __ } from '#src/checkout/texts.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';

export const formatSaleDateTime = (moment: Temporal.ZonedDateTime, is24h: boolean, short = false) =>
  __('%{date} at %{time}', {
    date: formatDate(moment, { format: short ? 'weekday-short-date' : 'weekday-long-date' }),
    time: formatTime(moment, { timeFormat: is24h ? '24h' : '12h' }),
  });

const SEPARATOR = '  •  ';

interface Item {
  template?: { origin?: string | null; type?: string | null } | null;
}

export const isPackageOriginItem = ({ template }: Item) => template?.origin === 'PACKAGES';

/**
 * 'Cut  •  Spa day' becomes 'Cut  •  Package benefit'. A name without the separator is returned
 * unchanged.
 */
const asBenefit = (name: string) =>
  name.includes(SEPARATOR) ? `${name.split(SEPARATOR)[0]}${SEPARATOR}${__('Package benefit')}` : name;

export function packageBenefitItemName(name: string, item: Item) {
  if (!isPackageOriginItem(item)) return name;
  // Free services and products get their own label with a trailing separator, since `asBenefit`
  // needs one to find where its text goes.
  const type = item.template?.type;
  return asBenefit(
    type === 'FREE_SERVICE' || type === 'FREE_PRODUCT' ? getPackageBenefitItemLabel(type) + SEPARATOR : name,
  );
}

export const markPackageBenefit = (name: string, benefitNames: ReadonlySet<string>) =>
  benefitNames.has(name) ? asBenefit(name) : name;
