// What a salon meets in its first month, in each language and country that is offered: its old lists, its bank, its address.
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { guessImportMapping, getImportColumnLabel } from '#src/catalog/product-import/importColumns.ts';
import { PRODUCT_IMPORT_COLUMNS } from '#src/catalog/wire.ts';
import { guessMapping, importFieldLabel } from '#src/clients/import/importFields.ts';
import { IMPORT_FIELDS } from '#src/clients/wire.ts';
import { readCsv } from '#src/core/files/csv.ts';
import { MARKER_LOCALE } from '#src/localisation/languages/currentLanguage.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';
import { fieldConfigurationsFor } from '#sandbox/domains/settings/legal-entities/fieldConfigurations.ts';
import { bankFields } from '#sandbox/engines/wallets/verification.ts';
import { isIban } from '#src/localisation/money/ibans.ts';
import { getMappedCountries } from '#src/localisation/places/countries.ts';
import { getKycFieldUiConfig } from '#src/settings/shared/legalEntityFieldLooks.ts';
import { unformatSortCode } from '#src/settings/shared/sortCode.ts';
import { addressLabels } from '#src/shared-ui/address/addressLabels.ts';
import { openWorld } from './openWorld.ts';

/**
 * What is expected for one locale. The two lists are split at semicolons; account and address are
 * compared whole with labels joined by a comma and a space, so order counts as much as wording.
 */
interface Row {
  /** The columns of a client list and of a price list from elsewhere, in the order of the import's own. */
  clients: string;
  products: string;
  country: string;
  /** By what people there know a bank account. */
  account: string;
  address: string;
}

/**
 * Keyed by locale. The tests that run for each offered locale assume that its row exists, so a
 * locale added to LOCALES without one here makes them throw.
 */
const ROWS: Record<string, Row> = {
  'en-US': {
    clients: 'First name;Surname;Email address;Cell;Sex;DOB;Comments;Labels',
    products: 'Name;Brand;Category;EAN;SKU;Description;Unit;Size;Cost;Price;Supplier;Stock',
    country: 'US',
    account: 'Routing number, Account number',
    address: 'District, ZIP code, State, EIN',
  },
  'en-GB': {
    clients: 'Forename;Surname;E-mail;Mobile;Gender;Date of birth;Remarks;Tags',
    products:
      'Product;Brand;Category;Barcode;SKU;Description;Unit;Amount;Cost price;Retail price;Supplier;Qty',
    country: 'GB',
    account: 'Sort code, Account number',
    address: 'District, Postcode, State or county, VAT number',
  },
  'ar-SA': {
    clients: 'الاسم الأول;اللقب;الإيميل;الجوال;الجنس;تاريخ الميلاد;ملاحظات;الوسوم',
    products: 'المنتج;الماركة;التصنيف;الباركود;رمز الصنف;الوصف;الوحدة;الحجم;التكلفة;السعر;المورد;المخزون',
    country: 'SA',
    account: 'الآيبان',
    address: 'الحي, الرمز البريدي, الولاية أو المحافظة, الرقم الضريبي',
  },
  'cs-CZ': {
    clients: 'Jméno;Příjmení;E-mail;Telefon;Oslovení;Datum narození;Poznámka;Štítky',
    products: 'Název;Značka;Kategorie;EAN;Kód;Popis;Jednotka;Obsah;Nákupní cena;Cena;Dodavatel;Skladem',
    country: 'CZ',
    account: 'IBAN',
    address: 'Čtvrť, PSČ, Kraj nebo okres, DIČ',
  },
  'de-DE': {
    clients: 'Vorname;Name;Mail;Handy;Anrede;Geb.-Datum;Bemerkungen;Schlagworte',
    products:
      'Bezeichnung;Hersteller;Warengruppe;EAN;Art.-Nr.;Beschreibung;Einheit;Inhalt;EK-Preis;VK-Preis;Lieferant;Bestand',
    country: 'DE',
    account: 'IBAN',
    address: 'Stadtteil, Postleitzahl, Bundesland oder Region, USt-IdNr.',
  },
  'es-ES': {
    clients: 'Nombre;Apellidos;Correo;Móvil;Sexo;Fecha de nacimiento;Observaciones;Etiquetas',
    products:
      'Artículo;Marca;Categoría;Código de barras;Referencia;Descripción;Unidad;Tamaño;Precio de coste;PVP;Proveedor;Existencias',
    country: 'ES',
    account: 'IBAN',
    address: 'Distrito, Código postal, Provincia o región, NIF',
  },
  'fr-FR': {
    clients: 'Prénom;Nom;Adresse e-mail;Portable;Civilité;Date de naissance;Remarques;Étiquettes',
    products:
      'Désignation;Marque;Famille;Code EAN;Réf.;Description;Unité;Contenance;Prix d’achat HT;Prix de vente TTC;Fournisseur;Stock',
    country: 'FR',
    account: 'IBAN',
    address: 'Quartier, Code postal, Région ou département, Numéro de TVA',
  },
  'it-IT': {
    clients: 'Nome;Cognome;Indirizzo email;Cellulare;Sesso;Data di nascita;Note;Etichette',
    products:
      'Articolo;Marca;Categoria;Codice a barre;Codice;Descrizione;Unità;Formato;Costo;Prezzo;Fornitore;Giacenza',
    country: 'IT',
    account: 'IBAN',
    address: 'Quartiere, CAP, Provincia o regione, Partita IVA',
  },
  'pt-BR': {
    clients: 'Nome;Sobrenome;E-mail;Celular;Sexo;Data de nascimento;Observações;Marcadores',
    products:
      'Produto;Marca;Categoria;Código de barras;Referência;Descrição;Unidade;Tamanho;Custo;Preço;Fornecedor;Estoque',
    country: 'BR',
    account: 'Número do banco, Agência, Conta com dígito',
    address: 'Bairro, CEP, Estado, CNPJ',
  },
};

/**
 * The mapping holds the chosen heading for each field. Its values, in field order, equal the
 * headings sent in only if each was recognised and went to the right field: with first name and
 * surname swapped, the lists would differ.
 */
const clientColumns = (columns: readonly string[]) => Object.values(guessMapping(IMPORT_FIELDS, columns));
/**
 * Cut to as many entries as there were headings, so import columns after those of a sample list
 * don't take part in the comparison.
 */
const productColumns = (columns: readonly string[]) =>
  Object.values(guessImportMapping(PRODUCT_IMPORT_COLUMNS, columns)).slice(0, columns.length);

/** What the application's own labels are in that language. */
function labelsIn(locale: string, domain: string, labels: readonly string[]) {
  // Folders are named with an underscore, so de-DE is read from locales/de_DE. The path is
  // relative, so the tests have to run from the directory that holds locales.
  const file = readFileSync(`locales/${locale.replace('-', '_')}/${domain}.json`, 'utf8');
  const texts: Record<string, string[]> = JSON.parse(file).locale_data[domain];
  // Takes the first form of a translation. Texts are keyed by the label itself, so one with a
  // missing or empty entry stands for itself.
  return labels.map((label) => texts[label]?.[0] || label);
}

/**
 * The marker locale has no row in ROWS and is left out.
 */
const offered = LOCALES.filter((locale) => locale !== MARKER_LOCALE);

test.each(offered)('lists in %s are matched without help', async (locale) => {
  const clients = ROWS[locale]!.clients.split(';');
  const products = ROWS[locale]!.products.split(';');
  expect(clientColumns(clients)).toEqual(clients);
  expect(productColumns(products)).toEqual(products);

  // A list headed with the application's own translated labels has to match as well as one from
  // elsewhere.
  const clientLabels = labelsIn(locale, 'customers_default', IMPORT_FIELDS.map(importFieldLabel));
  expect(clientColumns(clientLabels)).toEqual(clientLabels);
  const productLabels = labelsIn(
    locale,
    'services_default',
    PRODUCT_IMPORT_COLUMNS.map(getImportColumnLabel),
  );
  expect(productColumns(productLabels)).toEqual(productLabels);

  // The template takes its language from the request header. Its headings are read back from the
  // bytes of the answer, so the file itself is tested and not just the labels behind it.
  const world = await openWorld();
  const template = await world.ask('/services/customers/customer-imports/template?__pid=5', {
    headers: { 'Accept-Language': locale },
  });
  const { columns } = readCsv(new Uint8Array(await template.arrayBuffer()));
  expect(columns).toHaveLength(IMPORT_FIELDS.length);
  expect(clientColumns(columns)).toEqual(columns);
});

/**
 * Keeps the order of the configuration, on which both tests below rely: for GB, the sort code
 * comes before the account number.
 */
const bankFieldsIn = (countryCode: string) =>
  fieldConfigurationsFor(countryCode, 'SOLE_PROPRIETORSHIP').filter(({ key }) =>
    key.startsWith('bankAccount.accountIdentification.'),
  );

test.each(offered)('in %s, accounts and addresses have the names that people there know', (locale) => {
  const { country, account, address } = ROWS[locale]!;
  // A label depends on the country as well as on the key. These are looked up in settings_default
  // and those of the address in shared_ui_default; a label missing from its domain would come back
  // untranslated.
  const looks = bankFieldsIn(country).map(({ key }) => getKycFieldUiConfig({ key, countryCode: country }));
  const names = looks.map(({ label }) => String(label));
  expect(labelsIn(locale, 'settings_default', names).join(', ')).toBe(account);
  const labels = Object.values(addressLabels(country));
  expect(labelsIn(locale, 'shared_ui_default', labels).join(', ')).toBe(address);
});

// Goes by country and not by locale, so it needs no row in ROWS.
test.each(getMappedCountries().map(({ alpha2 }) => alpha2))(
  'in %s, the form accepts its own examples and the accounts of demo salons',
  (countryCode) => {
    const made = bankFields({ countryCode, id: '1' }, 0);
    const asked = bankFieldsIn(countryCode);
    // The same keys in the same order: a field that the form asks for and the demo account lacks,
    // or the reverse, fails here before its value is used below.
    expect(Object.keys(made)).toEqual(asked.map(({ key }) => key));
    for (const { key, pattern } of asked) {
      // Where a field's look has no example, the demo account's value takes its place and is
      // checked twice.
      const { example = made[key]! } = getKycFieldUiConfig({ key, countryCode });
      // The example of a sort code is in the form that people read, so it is unformatted before
      // the pattern is applied.
      const sent = key.endsWith('.sortCode') ? unformatSortCode(example) : example;
      for (const value of [made[key]!, sent]) {
        expect(value).toMatch(new RegExp(pattern!));
        // Matching the pattern isn't enough for an IBAN; it has to pass isIban too.
        if (key.endsWith('.iban')) expect(isIban(value)).toBe(true);
      }
    }
  },
);
