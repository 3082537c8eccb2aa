// English, German, Czech, Arabic.
export default `
  Thank you | Vielen Dank | Děkujeme | شكرًا
  Leave a tip | Trinkgeld geben | Nechat spropitné | ترك بقشيش
  Your $1 tip went to the team at $2. | Ihr Trinkgeld von $1 ging an das Team von $2. | Vaše spropitné $1 dostal tým: $2. | وصل البقشيش، $1، إلى فريق $2.
  Your tip goes to the team at $1. You’re paying with the test card Visa *4242. | Ihr Trinkgeld geht an das Team von $1. Sie zahlen mit der Testkarte Visa *4242. | Spropitné dostane tým: $1. Platíte testovací kartou Visa *4242. | يذهب البقشيش إلى فريق $1. الدفع ببطاقة الاختبار Visa *4242.
  Pay | Bezahlen | Zaplatit | دفع
  Pay $1 | $1 bezahlen | Zaplatit $1 | دفع $1
  Decline | Ablehnen | Odmítnout | رفض
  Declined | Abgelehnt | Odmítnuto | مرفوض
  You paid $1 to $2. Thank you! | Sie haben $1 an $2 gezahlt. Vielen Dank! | $2: zaplaceno $1. Děkujeme! | تم دفع $1 إلى $2. شكرًا!
  Nothing was charged. | Es wurde nichts abgebucht. | Nic se nestrhlo. | لم يُخصم أي مبلغ.
  $1 has canceled this payment. Nothing was charged. | $1 hat diese Zahlung abgebrochen. Es wurde nichts abgebucht. | $1: platba byla zrušena. Nic se nestrhlo. | أُلغيت هذه الدفعة من $1. لم يُخصم أي مبلغ.
  You’re paying $1 with the test card Visa *4242. | Sie zahlen mit der Testkarte Visa *4242 an $1. | Platíte testovací kartou Visa *4242. Příjemce: $1. | الدفع إلى $1 ببطاقة الاختبار Visa *4242.
  Your account is connected | Ihr Konto ist verbunden | Váš účet je připojený | حسابك مرتبط
  Your account wasn’t connected | Ihr Konto wurde nicht verbunden | Váš účet se nepřipojil | لم يُربط حسابك
  Back to Quorvel | Zurück zu Quorvel | Zpět do Quorvelu | العودة إلى Quorvel
  Share your account details with Quorvel? | Kontodaten mit Quorvel teilen? | Sdílet údaje o účtu s Quorvelem? | مشاركة بيانات حسابك مع Quorvel؟
  The sandbox stands in for the bank of $1 here. Quorvel can see the account holder and the account number, but can’t move any money. | Die Sandbox steht hier für die Bank von $1. Quorvel sieht Kontoinhaber und Kontonummer, kann aber kein Geld bewegen. | Sandbox tady zastupuje banku, kterou má $1. Quorvel vidí majitele a číslo účtu, ale nemůže převádět peníze. | تمثّل بيئة الاختبار هنا بنك $1. يرى Quorvel صاحب الحساب ورقمه، ولا يمكنه نقل أي أموال.
  The sandbox stands in for the bank of $1 here. No money will be taken now. | Die Sandbox steht hier für die Bank von $1. Jetzt wird kein Geld abgebucht. | Sandbox tady zastupuje banku, kterou má $1. Teď se nic nestrhne. | تمثّل بيئة الاختبار هنا بنك $1. لن يُخصم أي مبلغ الآن.
  The sandbox stands in for the bank here. | Die Sandbox steht hier für die Bank. | Sandbox tady zastupuje banku. | تمثّل بيئة الاختبار هنا البنك.
  Connect | Verbinden | Připojit | ربط
  Cancel | Abbrechen | Zrušit | إلغاء
  You’ve already responded | Sie haben schon geantwortet | Už jste odpověděli | تم الرد بالفعل
  Pay $1 to Quorvel? | $1 an Quorvel zahlen? | Zaplatit Quorvelu $1? | دفع $1 إلى Quorvel؟
  Confirm | Bestätigen | Potvrdit | تأكيد
  Allow Quorvel to debit your account? | Quorvel Abbuchungen von Ihrem Konto erlauben? | Povolit Quorvelu strhávat platby z účtu? | السماح لـ Quorvel بالخصم من حسابك؟
  Bank | Bank | Banka | البنك
  Agree | Zustimmen | Souhlasím | موافقة
  We’ve sent everything to $1. | Wir haben alles an $1 geschickt. | Vše jsme odeslali na $1. | أرسلنا كل شيء إلى $1.
  Not paid | Nicht bezahlt | Nezaplaceno | لم يتم الدفع
  You didn’t pay in time. Nothing was charged. | Sie haben nicht rechtzeitig bezahlt. Es wurde nichts abgebucht. | Nezaplatili jste včas. Nic nebylo strženo. | انتهت مهلة الدفع. لم يُخصم أي مبلغ.
  We’ve sent your receipt to $1. | Ihren Beleg haben wir an $1 geschickt. | Účtenku jsme odeslali na $1. | أرسلنا إيصالك إلى $1.`;
