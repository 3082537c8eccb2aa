import type { LocationAddress } from '#src/settings/wire.ts';

type TypedAddress = Pick<LocationAddress, 'street' | 'city' | 'postalCode' | 'region1'>;

// How countries write the town and its postcode, which may follow in a part of its own.
const PLACES = [
  // "10969 Berlin", "110 00 Praha 1", "1100-053 Lisboa", "00-950 Warszawa", "1012 AB Amsterdam"
  /^(?<postalCode>\d{3} ?\d{2}|\d{4}-\d{3}|\d{2}-\d{3}|\d{4} ?[A-Z]{2}|\d{4,5}) (?<city>\D.*)$/,
  // "Austin, TX 78701", "Sydney NSW 2010", "Toronto, ON M5V 2T6"
  /^(?:(?<city>.*?),? )?(?<region1>[A-Z]{2,3}) (?<postalCode>\d{5}(?:-\d{4})?|\d{4}|[A-Z]\d[A-Z] ?\d[A-Z]\d)$/,
  // "Recife - PE, 50050-000"
  /^(?:(?<city>.*?)(?: - |\/))?(?<region1>[A-Z]{2}), (?<postalCode>\d{5}-?\d{3})$/,
  // "Recife - PE", "Recife/PE"
  /^(?<city>.+?)(?: - |\/)(?<region1>[A-Z]{2})$/,
  // "London NW1 7JE"
  /^(?:(?<city>.*?),? )?(?<postalCode>[A-Z]{1,2}\d[A-Z\d]? ?\d[A-Z]{2})$/i,
  // "Singapore 238859", "Riyadh 12244"
  /^(?<city>\D+?),? (?<postalCode>\d{4,6}|\d{5}-?\d{3})$/,
];

/** It follows the town and state as a part of its own. */
const BRAZILIAN_POSTCODE = /^\d{5}-?\d{3}$/;

/** "Rua da Aurora, 500": no town's name begins like this. */
const HOUSE_NUMBER = /^(?:\d|s\/n$)/i;

/** The parts of an address as people write one: "Lindenstrasse 7, 10969 Berlin". What isn't clear stays together. */
export function readTypedAddress(text: string): TypedAddress {
  const parts = text
    .split(/[,،]/)
    .map((part) => part.trim())
    .filter(Boolean);
  let place = parts.length > 1 ? parts.pop()! : '';
  if (BRAZILIAN_POSTCODE.test(place) && parts.length > 1) place = `${parts.pop()}, ${place}`;
  const found = PLACES.map((pattern) => pattern.exec(place)?.groups).find(Boolean);
  const { postalCode = '', region1 = '' } = found ?? {};
  const comma = text.includes('،') ? '، ' : ', ';
  if (!found && HOUSE_NUMBER.test(place))
    return { street: [...parts, place].join(comma), city: '', postalCode: '', region1: '' };
  const city = found ? (found.city ?? (parts.length > 1 ? parts.pop()! : '')) : place;
  return { street: parts.join(comma), city, postalCode, region1 };
}
