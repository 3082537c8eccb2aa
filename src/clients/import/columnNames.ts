import type { ImportField } from '#src/clients/wire.ts';

/**
 * The names that other programs give these columns, in every language that the application supports, since an old file
 * needn't be in the page's language. Earlier names take priority.
 */
export const COLUMN_NAMES: Record<ImportField, string> = {
  first_name: `First name, Given name, Forename, Vorname, Rufname, Křestní jméno, الاسم الأول`,
  last_name: `Last name, Surname, Family name, Nachname, Familienname, Zuname, Příjmení, اسم العائلة, اللقب`,
  email: `Email, Email address, Mail, E-Mail-Adresse, Mailadresse, E-mailová adresa, البريد الإلكتروني, الإيميل`,
  mobile_number: `Mobile number, Mobile, Mobile phone, Cell, Phone, Phone number, Telephone,
    Handynummer, Handy, Mobilnummer, Mobil, Mobiltelefon, Telefonnummer, Telefon, Tel,
    Číslo mobilu, Telefonní číslo, رقم الجوال, الجوال, رقم الهاتف, الهاتف`,
  gender: `Gender, Sex, Salutation, Geschlecht, Anrede, Pohlaví, Oslovení, الجنس`,
  birthday: `Birthday, Date of birth, Birth date, DOB, Geburtstag, Geburtsdatum, Geb.-Datum, Geboren am,
    Narozeniny, Datum narození, تاريخ الميلاد`,
  client_notes: `Client notes, Notes, Note, Comments, Comment, Remarks,
    Kundennotizen, Notizen, Notiz, Bemerkungen, Bemerkung, Kommentare, Kommentar, Anmerkungen, Anmerkung,
    Poznámky ke klientovi, Poznámky, Poznámka, ملاحظات العميل, ملاحظات`,
  tags: `Tags, Tag, Labels, Schlagwörter, Schlagworte, Štítky, الوسوم`,
};

/** Files without a column for first names have them here, usually together with the last names. */
export const WHOLE_NAMES = `Full name, Name, Client name, Client, Customer name, Customer,
  Vollständiger Name, Vor- und Nachname, Kundenname, Kunde, Celé jméno, Jméno a příjmení, Jméno, Klient, Zákazník,
  الاسم الكامل, الاسم, اسم العميل`;
