// What the services write themselves, in the language of who reads it. Names that a salon chose stay as they are.
const LANGUAGES = ['en', 'de', 'cs', 'ar'];

/**
 * Leading and trailing blank space goes first, or the line break after the opening backtick would
 * become a row of its own. The cells of a row stand in the order of LANGUAGES, with English first
 * as the key, and no text may contain "|", since that would shift the columns after it.
 */
const table = (lines: string) =>
  lines
    .trim()
    .split('\n')
    .map((line) => line.split('|').map((text) => text.trim()));

/**
 * Placeholders go by number and not by position, so a translation may turn them round: "Spent $1
 * or more in the last $2" becomes "Seit $2 $1 oder mehr ausgegeben".
 */
const ROWS = table(`
  New clients | Neue Kunden | Noví klienti | العملاء الجدد
  Recent clients | Kürzlich hier | Nedávní klienti | زاروا مؤخرًا
  First visit | Erster Besuch | První návštěva | الزيارة الأولى
  Loyal clients | Stammkunden | Věrní klienti | العملاء الأوفياء
  Lapsed clients | Ausgebliebene Kunden | Neaktivní klienti | العملاء المنقطعون
  High spenders | Umsatzstarke Kunden | Klienti s vysokou útratou | الأعلى إنفاقًا
  Upcoming birthdays | Bald Geburtstag | Blížící se narozeniny | أعياد الميلاد القادمة
  Added in the last $1 | Angelegt vor höchstens $1 | Přidáni nejvýše $1 zpět | تمت إضافتهم خلال آخر $1
  Had an appointment in the last $1 | Letzter Termin vor höchstens $1 | Návštěva nejvýše $1 zpět | كان لهم موعد خلال آخر $1
  Booked to come for the first time | Zum ersten Mal gebucht | Objednáni poprvé | حجزوا للمرة الأولى
  Booked to come for the first time in the next $1 | Zum ersten Mal gebucht, spätestens in $1 | Objednáni poprvé, nejpozději za $1 | حجزوا للمرة الأولى خلال $1
  $1 or more sales in the last $2 | $1 oder mehr Käufe seit $2 | Nákupy: $1 a více, nejvýše $2 zpět | المشتريات: $1 أو أكثر خلال آخر $2
  $1, but none in the last $2 | $1, aber keiner seit $2 | $1, ale už $2 žádný | $1، ولا شيء خلال آخر $2
  Spent $1 or more in the last $2 | Seit $2 $1 oder mehr ausgegeben | Útrata $1 a více, nejvýše $2 zpět | أنفقوا $1 أو أكثر خلال آخر $2
  Spent $1 or more on $3 in the last $2 | Seit $2 $1 oder mehr für $3 ausgegeben | Útrata $1 a více za $3, nejvýše $2 zpět | أنفقوا $1 أو أكثر على $3 خلال آخر $2
  selected services | ausgewählte Leistungen | vybrané služby | خدمات محددة
  selected products | ausgewählte Produkte | vybrané produkty | منتجات محددة
  selected memberships | ausgewählte Mitgliedschaften | vybraná členství | عضويات محددة
  gift cards | Geschenkkarten | dárkové karty | بطاقات الهدايا
  Birthday today or in the next $1 | Geburtstag heute oder spätestens in $1 | Narozeniny dnes nebo nejpozději za $1 | عيد ميلادهم اليوم أو خلال $1`);

// The ways to pay that every salon has. A code may follow: "Gift card MAYA-8K3D".
const PAYMENTS = table(`
  Cash | Bar | Hotovost | نقدًا
  Other | Sonstiges | Jiné | أخرى
  Deposit | Anzahlung | Záloha | العربون
  Prepayment | Vorauszahlung | Platba předem | الدفع المسبق
  Gift card | Geschenkkarte | Dárková karta | بطاقة الهدية
  Quorvel gift card | Quorvel-Geschenkkarte | Dárková karta Quorvel | بطاقة هدية Quorvel
  Voucher | Gutschein | Poukaz | القسيمة`);

const SALES = table(`
  Sale | Verkauf | Prodej | عملية بيع
  Refund | Erstattung | Vratka | استرداد
  Manual discount | Eigener Rabatt | Ruční sleva | خصم يدوي
  Cart discount | Warenkorbrabatt | Sleva na košík | خصم السلة
  Appointment discount | Rabatt auf den Termin | Sleva na termín | خصم الموعد`);

/**
 * The keys are what prepaid gets once it has put "$1" in place of the value, so "£25 gift card"
 * finds "$1 gift card".
 */
const PREPAID = table(`
  Gift card | Geschenkkarte | Dárková karta | بطاقة هدية
  $1 gift card | Geschenkkarte über $1 | Dárková karta na $1 | بطاقة هدية بقيمة $1
  Worth $1 | Wert: $1 | Hodnota $1 | بقيمة $1
  Valid for $1 | $1 gültig | Platí $1 | مدة الصلاحية: $1
  No expiry date | Kein Ablaufdatum | Bez omezení platnosti | بدون تاريخ انتهاء`);

export function wordsIn(locale: string) {
  // Only the first two letters count: "de-AT" gives column 1. An unlisted language gives -1, which
  // is raised to 0, so it reads English.
  const column = Math.max(0, LANGUAGES.indexOf(locale.slice(0, 2)));
  // Keeps the digits 0 to 9 in Arabic too, which may otherwise be written with its own.
  const language = `${LANGUAGES[column]}-u-nu-latn`;
  // Intl takes only singular unit names such as "month" and throws on "months", so callers cut the
  // "s" off first. It picks the plural form by the count itself.
  const unit = (count: number, name: string, unitDisplay: 'short' | 'long') =>
    count.toLocaleString(language, { style: 'unit', unit: name, unitDisplay });
  const money = (amount: number, currency: string) =>
    // The mark keeps the sign of "UK£" with its letters, right to left.
    amount.toLocaleString(language, { style: 'currency', currency }).replace(/[A-Z]\p{Sc}$/u, '$&\u200e');
  // Texts are found by their exact English wording, and one without a row comes back in English.
  // In say, a 0 is filled in like any value, while a placeholder without a value stays as it is.
  return {
    /** `$1`, `$2` … stand for the values. */
    say: (english: string, ...values: (string | number)[]) =>
      (ROWS.find(([text]) => text === english)?.[column] ?? english).replace(/\$(\d)/g, (mark, place) =>
        String(values[place - 1] ?? mark),
      ),
    /** The title of a sale, or a discount that the salon hasn't named. */
    sale: (name: string) => SALES.find(([text]) => text === name)?.[column] ?? name,
    // The match is lazy and the code is only looked ahead at, so "Gift card MAYA-8K3D" matches as
    // "Gift card" and the code stays behind it. A greedy match would swallow the code and find no
    // row.
    payment: (name: string) =>
      name.replace(
        /^.+?(?=( [A-Z\d-]{4,})?$)/,
        (way) => PAYMENTS.find(([text]) => text === way)?.[column] ?? way,
      ),
    money,
    /** Of 3 and "MONTHS". The German texts need "3 Monaten". */
    period: (count: number, units: string) =>
      unit(count, units.toLowerCase().slice(0, -1), 'long').replace(/(Tag|Monat)e$/, '$&n'),
    /** Of "1 hr, 15 min", as a sale's line keeps it. */
    length: (english: string) =>
      english.replace(/(\d+) (hr|min)\b/g, (_, count, short) =>
        unit(Number(count), short === 'hr' ? 'hour' : 'minute', 'short'),
      ),
    /** Of "£25 gift card" or "Valid for 1 year", as a line of a cart or a sale keeps it. */
    prepaid(english: string, currency: string) {
      const VALUE = /[^ ]*\d[^ ]*( (day|week|month|year)s?)?/;
      // A function gives the literal "$1"; as a plain string it would mean the pattern's first
      // group, the unit.
      const row = PREPAID.find(([text]) => text === english.replace(VALUE, () => '$1'));
      // English keeps the stored text, so "£25" doesn't turn into "£25.00".
      if (!column || !row) return english;
      // "Valid for 1 year" gives "1" and "year"; "£25 gift card" gives "£25" and no unit, which
      // marks it as money. Without a number the amount counts as 0, which goes nowhere, as such
      // rows have no "$1".
      const [amount = '', units] = VALUE.exec(english)?.[0].split(' ') ?? [];
      // Commas are dropped as grouping and the point is the decimal sign: "£1,250.50" is read as
      // 1250.5.
      const value = units
        ? unit(Number(amount), units.replace(/s$/, ''), 'long')
        : money(Number(amount.replace(/[^\d.]/g, '')), currency);
      // The function puts the value in as it is, even if it has a "$", which can have a meaning in
      // a replacement string. In German, "Valid for 1 year" ends as "1 Jahr gültig".
      return row[column]!.replace('$1', () => value);
    },
  };
}

export type Words = ReturnType<typeof wordsIn>;
