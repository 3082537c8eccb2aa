/*
 * Table-driven tests of how a client file's consent column is read: which cell counts as its yes,
 * whether a column's name speaks of marketing, and which channels that name covers.
 */
import { expect, test } from 'vitest';
import { readCsv } from '#src/core/files/csv.ts';
import { channelsAgreedTo, speaksOfMarketing, yesIn } from './marketingColumns.ts';

// Each row has a column's cells, separated by semicolons, and the expected yes. "S;Sim;n;Não"
// gives "Sim", the longest yes, while "Ja;1" gives nothing, because the two belong to different
// pairs.
test.each([
  ['Sim;Não;;NÃO', 'Sim'],
  ['non;Oui', 'Oui'],
  ['Ja;nein', 'Ja'],
  ['No;Sì;Sí', 'Sì'],
  ['ne;Ano', 'Ano'],
  ['لا;نعم', 'نعم'],
  ['FALSE;TRUE', 'TRUE'],
  ['0;1', '1'],
  [';X;;x', 'X'],
  ['S;N;;s', 'S'],
  ['N;J', 'J'],
  ['S;Sim;n;Não', 'Sim'],
  ['N', undefined],
  ['S;M;L', undefined],
  ['Não;', undefined],
  [';', undefined],
  ['Sim;talvez', undefined],
  ['1;2', undefined],
  ['Ja;1', undefined],
])('a column of "%s": its yes is %s', (cells, yes) => {
  // The name in front keeps a row from being blank when its cell is empty.
  const rows = ['Name;Answer', ...cells.split(';').map((cell) => `Ann;${cell}`)];
  expect(yesIn(readCsv(new TextEncoder().encode(rows.join('\n'))), 'Answer')).toBe(yes);
});

test.each([
  ['Aceita promoções (Sim/Não)', true],
  ['NEWSLETTER', true],
  ['Accepte les offres', true],
  ['Acepta ofertas', true],
  ['Riceve offerte e novità', true],
  ['Werbeeinwilligung', true],
  ['Souhlas s obchodními sděleními', true],
  ['يقبل العروض', true],
  ['No newsletter', false],
  ['Marketing opt-out', false],
  ['Não quer promoções', false],
  ['Keine Werbung', false],
  ['لا يريد العروض', false],
  ['Fotos für Marketing', false],
  ['Coupe offerte', false],
  ['VIP', false],
])('"%s" speaks of marketing: %s', (column, speaks) => expect(speaksOfMarketing(column)).toBe(speaks));

// The last three names mention one channel and get only that one. A plain true and a name without
// a channel word fall back to email and SMS.
test.each([
  [true, 'email, sms'],
  ['Aceita promoções', 'email, sms'],
  ['Accepts marketing emails', 'email'],
  ['Marketing por SMS', 'sms'],
  ['Promoções por WhatsApp', 'whatsapp'],
])('%s means %s', (agreed, ways) =>
  expect(
    Object.entries(channelsAgreedTo(agreed))
      .flatMap(([way, isAgreed]) => (isAgreed ? way : []))
      .join(', '),
  ).toBe(ways),
);
