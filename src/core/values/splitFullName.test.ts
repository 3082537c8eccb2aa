/*
 * Checks how a full name is divided into first and last name, across several languages and ways of
 * writing.
 */
import { expect, test } from 'vitest';
import { splitFullName } from './splitFullName.ts';

// Capitals mark the family name only beside other words, and only if one word has three of them,
// so "TJ Smith" is split by position. In "MARIA DE FÁTIMA DE JESUS ROCHA" the first "DE" leads to
// a devotional name and is passed over; the second one, at index 3, begins the family name.
test.each([
  ['Anna Müller', 'Anna', 'Müller'],
  ['Anna Maria  von der Heide', 'Anna Maria', 'von der Heide'],
  ['Müller-Lüdenscheidt, Anna Maria', 'Anna Maria', 'Müller-Lüdenscheidt'],
  ['anna müller', 'anna', 'müller'],
  ['LE GOFF Anne Sophie', 'Anne Sophie', 'LE GOFF'],
  ['Anne Sophie LE GOFF', 'Anne Sophie', 'LE GOFF'],
  ['Anna Maria De Luca', 'Anna Maria', 'De Luca'],
  ['ANNA MARIA MÜLLER', 'ANNA MARIA', 'MÜLLER'],
  ['João Silva Filho', 'João', 'Silva Filho'],
  ['Ana Clara de Souza Neta', 'Ana Clara', 'de Souza Neta'],
  ['PEDRO HENRIQUE DOS SANTOS JÚNIOR', 'PEDRO HENRIQUE', 'DOS SANTOS JÚNIOR'],
  ['Maria do Carmo Dos Santos', 'Maria do Carmo', 'Dos Santos'],
  ['Maria do Carmo Lima', 'Maria do Carmo', 'Lima'],
  ['MARIA DE FÁTIMA DE JESUS ROCHA', 'MARIA DE FÁTIMA', 'DE JESUS ROCHA'],
  ['MARÍA DE LOS ÁNGELES RUIZ', 'MARÍA DE LOS ÁNGELES', 'RUIZ'],
  ['Camila de Souza Lima', 'Camila', 'de Souza Lima'],
  ['Ana da Costa e Silva', 'Ana', 'da Costa e Silva'],
  ['John Smith, Jr.', 'John', 'Smith Jr.'],
  ['José Neto', 'José', 'Neto'],
  ['TJ Smith', 'TJ', 'Smith'],
  ['Søren', 'Søren', ''],
  ['', '', ''],
])('"%s" is "%s" and "%s"', (name, first, last) => expect(splitFullName(name)).toEqual([first, last]));
