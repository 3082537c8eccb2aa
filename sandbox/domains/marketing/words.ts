// English, German, Czech, Arabic.
export default `
  Client’s first name | Vorname des Kunden | Jméno klienta | الاسم الأول للعميل
  Client’s last name | Nachname des Kunden | Příjmení klienta | اسم عائلة العميل
  Business name | Name des Unternehmens | Název podniku | اسم النشاط التجاري
  Special offer | Sonderangebot | Speciální nabídka | عرض خاص
  Unsubscribe | Abmelden | Odhlásit odběr | إلغاء الاشتراك
  Text STOP to opt out | Abmelden mit STOP | Odhlášení: STOP | لإلغاء الاشتراك أرسل STOP
  $1 off $2 at $3. Book here: | $1 Rabatt auf $2 bei $3. Jetzt buchen: | $3: sleva $1 na $2. Rezervujte zde: | خصم $1 على $2 لدى $3. احجز هنا:
  $1 off your next visit to $2. Book here: | $1 Rabatt auf Ihren nächsten Besuch bei $2. Jetzt buchen: | $2: sleva $1 na vaši další návštěvu. Rezervujte zde: | خصم $1 على زيارتك القادمة إلى $2. احجز هنا:
  $1 off selected services at $2. Book here: | $1 Rabatt auf ausgewählte Leistungen bei $2. Jetzt buchen: | $2: sleva $1 na vybrané služby. Rezervujte zde: | خصم $1 على خدمات مختارة لدى $2. احجز هنا:
  A treat for someone special: vouchers from $1 | Eine Freude für jemand Besonderen: Gutscheine von $1 | Radost pro někoho výjimečného: poukazy od $1 | هدية لمن تحب: قسائم من $1
  New online booking | Neue Onlinebuchung | Nová online rezervace | حجز جديد عبر الإنترنت
  $1 has booked online: $2. | $1 hat online gebucht: $2. | Online rezervace, $1: $2. | حجز عبر الإنترنت من $1: $2.
  Online booking canceled | Onlinebuchung storniert | Online rezervace zrušena | إلغاء حجز عبر الإنترنت
  $1 has canceled online: $2. | $1 hat online storniert: $2. | Online zrušená rezervace, $1: $2. | إلغاء عبر الإنترنت من $1: $2.
  Online booking moved | Onlinebuchung verschoben | Online rezervace přesunuta | نقل حجز عبر الإنترنت
  $1 has moved an appointment online. Old time: $2. New time: $3. | $1 hat einen Termin online verschoben. Bisher: $2. Neu: $3. | Online přesunutá rezervace, $1. Dosud: $2. Nově: $3. | نقل موعد عبر الإنترنت من $1. الموعد السابق: $2. الموعد الجديد: $3.
  Now with $1. | Jetzt bei $1. | Nově se klientovi věnuje: $1. | يقدم الخدمة الآن: $1.
  A client | Ein Kunde | Klient | عميل
  Your campaign wasn’t sent | Ihre Kampagne wurde nicht gesendet | Vaše kampaň nebyla odeslána | لم تُرسل حملتك
  “$1” includes $2. | „$1“ enthält $2. | Kampaň „$1“ obsahuje $2. | حملة «$1» تتضمن $2.
  “$1”, which has ended | „$1“ (inzwischen beendet) | „$1“ (už neplatí) | «$1» (انتهى)
  “$1”, which is no longer available online | „$1“ (nicht mehr online erhältlich) | „$1“ (už není k dispozici online) | «$1» (لم يعد متاحًا عبر الإنترنت)
  “$1”, which has changed since the email was written | „$1“ (seit dem Schreiben der E-Mail geändert) | „$1“ (od napsání e-mailu se změnilo) | «$1» (تغيّر منذ كتابة الرسالة)
  The campaign is back in your drafts. | Die Kampagne ist wieder in Ihren Entwürfen. | Kampaň najdete znovu mezi rozpracovanými. | عادت الحملة إلى مسوداتك.
  The campaign is back in your drafts, and you’ll get a refund. | Die Kampagne ist wieder in Ihren Entwürfen, und Sie bekommen Ihr Geld zurück. | Kampaň najdete znovu mezi rozpracovanými a peníze vám vrátíme. | عادت الحملة إلى مسوداتك، وسنعيد إليك المبلغ.
  Please correct it before you send it again. | Bitte korrigieren Sie sie, bevor Sie sie erneut senden. | Než ji znovu odešlete, prosím opravte ji. | يُرجى تصحيحها قبل إرسالها مجددًا.`;
