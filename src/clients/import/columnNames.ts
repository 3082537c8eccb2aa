import type { ImportField } from '#src/clients/wire.ts';

/**
 * The names that other programs give these columns, in every language that the application supports, since an old file
 * needn't be in the page's language. Earlier names take priority: a mobile number before any other.
 */
export const COLUMN_NAMES: Record<ImportField, string> = {
  first_name: `First name, Given name, Forename, Vorname, Rufname, Křestní jméno, الاسم الأول, Prénom, Prénoms,
    Nombre de pila, Primer nombre, Nome di battesimo, Primeiro nome, Nome próprio`,
  last_name: `Last name, Surname, Family name, Nachname, Familienname, Zuname, Příjmení, اسم العائلة, اللقب,
    Nom de famille, Apellidos, Apellido, Primer apellido, Cognome, Sobrenome, Último nome, Apelido`,
  email: `Email, Email address, Mail, E-Mail-Adresse, Mailadresse, E-mailová adresa, البريد الإلكتروني, الإيميل,
    Adresse e-mail, Adresse mail, Courriel, Adresse courriel, Correo electrónico, Correo, Dirección de correo,
    Indirizzo email, Indirizzo e-mail, Posta elettronica, Endereço de e-mail, Correio eletrônico`,
  mobile_number: `Mobile number, Mobile, Mobile phone, Cell, Cell phone, Handynummer, Handy, Mobilnummer, Mobil,
    Mobiltelefon, Číslo mobilu, رقم الجوال, الجوال,
    Numéro de portable, Portable, Téléphone portable, Tél. portable, Téléphone mobile, Tél. mobile, Numéro de mobile, GSM,
    Móvil, Teléfono móvil, Número de móvil, Celular, Teléfono celular, Número de celular,
    Cellulare, Numero di cellulare, Telefono cellulare, Tel. cellulare, Número do celular, Telefone celular, Telemóvel,
    WhatsApp, Phone, Phone number, Telephone, Telefonnummer, Telefon, Tel, Telefonní číslo, رقم الهاتف, الهاتف,
    Téléphone, Numéro de téléphone, Tél, Teléfono, Número de teléfono, Telefono, Numero di telefono,
    Telefone, Número de telefone, Fone, Cel., Tel. celular, Fone celular, Celular / WhatsApp,
    Phone 1, Telephone 1, Telefon 1, Tel. 1, Téléphone 1, Teléfono 1, Telefono 1, Telefone 1, Fone 1, Celular 1`,
  gender: `Gender, Sex, Salutation, Geschlecht, Anrede, Pohlaví, Oslovení, الجنس,
    Genre, Sexe, Civilité, Género, Sexo, Sesso, Genere, Gênero`,
  birthday: `Birthday, Date of birth, Birth date, DOB, Geburtstag, Geburtsdatum, Geb.-Datum, Geboren am,
    Narozeniny, Datum narození, تاريخ الميلاد, Date de naissance, Anniversaire, Date d’anniversaire, Naissance, Né(e) le,
    Fecha de nacimiento, Cumpleaños, Fecha de cumpleaños, Nacimiento, Fecha nac., F. nacimiento,
    Data di nascita, Compleanno, Data nascita, Nascita, Data de nascimento, Aniversário, Data de aniversário,
    Nascimento, Data nascimento, Data nasc., Data de nasc., Dt. nascimento, Dt. nasc., Nasc.,
    Geb., Geb. am, Dat. narození, Dat. nar., Date de naiss., Date naiss., Fecha de nac., F. nac., Data di nasc.`,
  client_notes: `Client notes, Notes, Note, Comments, Comment, Remarks,
    Kundennotizen, Notizen, Notiz, Bemerkungen, Bemerkung, Kommentare, Kommentar, Anmerkungen, Anmerkung,
    Poznámky ke klientovi, Poznámky, Poznámka, ملاحظات العميل, ملاحظات,
    Notes sur le client, Notes client, Remarques, Remarque, Commentaires, Commentaire, Observations,
    Notas del cliente, Notas, Nota, Observaciones, Observación, Comentarios, Comentario,
    Note sul cliente, Note cliente, Osservazioni, Annotazioni, Commenti, Commento,
    Observações sobre o cliente, Observações, Observação, Obs., Notas do cliente, Anotações, Comentários, Comentário`,
  tags: `Tags, Tag, Labels, Schlagwörter, Schlagworte, Štítky, الوسوم,
    Étiquettes, Étiquette, Mots-clés, Etiquetas, Etiqueta, Etichette, Etichetta, Marcadores`,
};

/** Beside a mobile number, any other phone number is one, too. */
export const OTHER_NUMBER_NAMES = `Additional phone, Other phone, Other number, Landline, Home phone, Home, Work phone, Phone 2,
  Telephone 2, Festnetz, Festnetznummer, Telefon privat, Tel. privat, Telefon geschäftlich, Weitere Telefonnummer, Telefon 2, Tel. 2,
  Pevná linka, Telefon domů, Další telefon, هاتف إضافي, الهاتف الثابت, هاتف المنزل, هاتف آخر,
  Tél. fixe, Téléphone fixe, Fixe, Numéro fixe, Tél. domicile, Téléphone domicile, Tél. pro, Téléphone professionnel,
  Autre téléphone, Téléphone 2, Tél. 2, Teléfono fijo, Tel. fijo, Fijo, Teléfono de casa, Otro teléfono, Teléfono 2,
  Telefono fisso, Tel. fisso, Fisso, Telefono casa, Altro telefono, Telefono 2,
  Telefone fixo, Tel. fixo, Fixo, Telefone residencial, Tel. residencial, Outro telefone, Telefone 2,
  Fone fixo, Fone residencial, Fone res., Tel. res., Fone comercial, Fone com., Tel. comercial, Tel. com., Fone 2, Celular 2`;

/** Files without a column for first names have them here, usually together with the last names. */
export const WHOLE_NAMES = `Full name, Name, Client name, Client, Customer name, Customer,
  Vollständiger Name, Vor- und Nachname, Kundenname, Kunde, Celé jméno, Jméno a příjmení, Jméno, Klient, Zákazník,
  الاسم الكامل, الاسم, اسم العميل, Nom complet, Prénom et nom, Nom, Nom du client,
  Nombre completo, Nombre y apellidos, Nombre y apellido, Nombre, Nombre del cliente,
  Nome completo, Nome e cognome, Nominativo, Nome e sobrenome, Nome, Nome del cliente, Nome cliente, Nome do cliente, Cliente`;

/** They appear in the name of a column that says who gets offers and news, also inside of longer words. */
export const MARKETING_WORDS = `marketing, newsletter, promotions, promos, offers, advertising, mailing list,
  Werbung, Werbeeinwilligung, Werbemail, Angebote, nabídky, nabídek, nabídkami, obchodní sdělení, obchodními sděleními, reklamní,
  تسويق, عروض, ترويج, النشرة, offres, infolettre, publicité, promociones, ofertas, boletín, publicidad,
  promozioni, offerte e, novità e offerte, le offerte, riceve offerte, accetta offerte, pubblicità, promoções, publicidade`;

/** Beside these words, a yes is a refusal, or is about photos. */
export const OTHER_CONSENT_WORDS = `no, not, don't, without, stop, unsubscribe, unsubscribed, opt out, optout, opted out, declined, blocked,
  kein, keine, keinen, nicht, ohne, abgemeldet, abbestellt, widerrufen, widersprochen, gesperrt,
  ne, nechce, bez, odhlášen, odhlášeno, odhlášení, odmítá, odmítl, nesouhlas, nesouhlasí, لا, بدون, عدم, رفض, يرفض, إلغاء,
  non, pas, sans, refus, refuse, refusé, désabonné, désinscrit, désinscription,
  sin, rechaza, baja, senza, rifiuta, disiscritto, não, sem, recusa, recusou, cancelou, descadastrado,
  photo, photos, foto, fotos, fotografie, image, images, imagen, imágenes, imagem, imagens, immagini, Bilder, صور, الصور`;
