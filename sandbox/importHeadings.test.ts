// Salons bring their lists in the language of their last program, whatever language the page is in.
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { guessImportMapping, getImportColumnLabel } from '#src/catalog/product-import/importColumns.ts';
import { PRODUCT_IMPORT_COLUMNS } from '#src/catalog/wire.ts';
import { guessMapping, importFieldLabel } from '#src/clients/import/importFields.ts';
import { IMPORT_FIELDS } from '#src/clients/wire.ts';
import { readCsv } from '#src/core/files/csv.ts';
import { MARKER_LOCALE } from '#src/localisation/languages/currentLanguage.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';
import { openWorld } from './openWorld.ts';

/** The columns of a client list and of a price list from elsewhere, in the order of the import's own. */
const FILES: Record<string, [clients: string, products: string]> = {
  'en-US': [
    'First name;Surname;Email address;Cell;Sex;DOB;Comments;Labels',
    'Name;Brand;Category;EAN;SKU;Description;Unit;Size;Cost;Price;Supplier;Stock',
  ],
  'en-GB': [
    'Forename;Surname;E-mail;Mobile;Gender;Date of birth;Remarks;Tags',
    'Product;Brand;Category;Barcode;SKU;Description;Unit;Amount;Cost price;Retail price;Supplier;Qty',
  ],
  'ar-SA': [
    'الاسم الأول;اللقب;الإيميل;الجوال;الجنس;تاريخ الميلاد;ملاحظات;الوسوم',
    'المنتج;الماركة;التصنيف;الباركود;رمز الصنف;الوصف;الوحدة;الحجم;التكلفة;السعر;المورد;المخزون',
  ],
  'cs-CZ': [
    'Jméno;Příjmení;E-mail;Telefon;Oslovení;Datum narození;Poznámka;Štítky',
    'Název;Značka;Kategorie;EAN;Kód;Popis;Jednotka;Obsah;Nákupní cena;Cena;Dodavatel;Skladem',
  ],
  'de-DE': [
    'Vorname;Name;Mail;Handy;Anrede;Geb.-Datum;Bemerkungen;Schlagworte',
    'Bezeichnung;Hersteller;Warengruppe;EAN;Art.-Nr.;Beschreibung;Einheit;Inhalt;EK-Preis;VK-Preis;Lieferant;Bestand',
  ],
  'es-ES': [
    'Nombre;Apellidos;Correo;Móvil;Sexo;Fecha de nacimiento;Observaciones;Etiquetas',
    'Artículo;Marca;Categoría;Código de barras;Referencia;Descripción;Unidad;Tamaño;Precio de coste;PVP;Proveedor;Existencias',
  ],
  'fr-FR': [
    'Prénom;Nom;Adresse e-mail;Portable;Civilité;Date de naissance;Remarques;Étiquettes',
    'Désignation;Marque;Famille;Code EAN;Réf.;Description;Unité;Contenance;Prix d’achat HT;Prix de vente TTC;Fournisseur;Stock',
  ],
  'it-IT': [
    'Nome;Cognome;Indirizzo email;Cellulare;Sesso;Data di nascita;Note;Etichette',
    'Articolo;Marca;Categoria;Codice a barre;Codice;Descrizione;Unità;Formato;Costo;Prezzo;Fornitore;Giacenza',
  ],
  'pt-BR': [
    'Nome;Sobrenome;E-mail;Celular;Sexo;Data de nascimento;Observações;Marcadores',
    'Produto;Marca;Categoria;Código de barras;Referência;Descrição;Unidade;Tamanho;Custo;Preço;Fornecedor;Estoque',
  ],
};

/**
 * The guess is keyed by field, so its values are the recognised columns in the order of the
 * fields. If they equal the given headings, each heading was found and went to the field at its
 * own place.
 */
const clientColumns = (columns: readonly string[]) => Object.values(guessMapping(IMPORT_FIELDS, columns));
/**
 * The lists above name twelve columns, and the import may know more fields. What is guessed for
 * fields beyond the given headings is cut off, so that it doesn't spoil the comparison.
 */
const productColumns = (columns: readonly string[]) =>
  Object.values(guessImportMapping(PRODUCT_IMPORT_COLUMNS, columns)).slice(0, columns.length);

/** What the application's own labels are in that language. */
function labelsIn(locale: string, domain: string, labels: readonly string[]) {
  // For `de-DE` and `customers_default` this reads `locales/de_DE/customers_default.json`,
  // relative to the directory in which the tests are started.
  const file = readFileSync(`locales/${locale.replace('-', '_')}/${domain}.json`, 'utf8');
  const texts: Record<string, string[]> = JSON.parse(file).locale_data[domain];
  // A label stands for itself if its translation is missing or empty, hence `||` and not `??`.
  return labels.map((label) => texts[label]?.[0] || label);
}

const offered = LOCALES.filter((locale) => locale !== MARKER_LOCALE);

test.each(offered)('lists in %s are matched without help', async (locale) => {
  // A language without a row in `FILES` fails here, so whoever adds one to `LOCALES` has to add
  // its headings, too.
  const [clients, products] = FILES[locale]!.map((head) => head.split(';')) as [string[], string[]];
  // The order counts as well: `Name` is the surname in the German client list, after `Vorname`,
  // whereas `Nome` is the first name in the Italian one.
  expect(clientColumns(clients)).toEqual(clients);
  expect(productColumns(products)).toEqual(products);

  // A list whose headings are the application's own labels has to be matched as well as one from
  // elsewhere.
  const clientLabels = labelsIn(locale, 'customers_default', IMPORT_FIELDS.map(importFieldLabel));
  expect(clientColumns(clientLabels)).toEqual(clientLabels);
  const productLabels = labelsIn(
    locale,
    'services_default',
    PRODUCT_IMPORT_COLUMNS.map(getImportColumnLabel),
  );
  expect(productColumns(productLabels)).toEqual(productLabels);

  const world = await openWorld();
  // The template is asked for over HTTP, so its language comes from the header and not from the
  // files read above.
  const template = await world.ask('/services/customers/customer-imports/template?__pid=5', {
    headers: { 'Accept-Language': locale },
  });
  const { columns } = readCsv(new Uint8Array(await template.arrayBuffer()));
  // The number is checked apart from the order, so a template that lacks a column is told from one
  // whose columns are misread.
  expect(columns).toHaveLength(IMPORT_FIELDS.length);
  expect(clientColumns(columns)).toEqual(columns);
});
