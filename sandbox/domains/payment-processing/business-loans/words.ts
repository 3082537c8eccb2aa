// English, German, Czech, Arabic.
export default `
  The payments provider can’t lend to this business right now. | Der Zahlungsanbieter kann diesem Unternehmen im Moment keinen Kredit geben. | Poskytovatel plateb teď tomuto podniku nemůže poskytnout úvěr. | لا يستطيع مزود خدمة الدفع إقراض هذا النشاط التجاري الآن.
  Terms of your business loan | Bedingungen Ihres Geschäftskredits | Podmínky vašeho podnikatelského úvěru | شروط قرض الأعمال
  The loan | Der Kredit | Úvěr | القرض
  $1 borrows $2. The fee is $3, no matter how long the repayment takes. | $1 leiht sich $2. Die Gebühr beträgt $3, unabhängig davon, wie lange die Rückzahlung dauert. | $1 si půjčuje $2. Poplatek je $3 bez ohledu na to, jak dlouho splácení trvá. | يقترض $1 مبلغ $2. وتبلغ الرسوم $3 مهما طالت مدة السداد.
  Repayment | Rückzahlung | Splácení | السداد
  $1% of your card payments is used to repay the loan until you’ve paid back $2. | $1 % Ihrer Kartenzahlungen fließen in die Tilgung, bis $2 zurückgezahlt sind. | $1 % z vašich plateb kartou půjde na splácení úvěru, dokud nebude splaceno $2. | تُخصَّص نسبة $1% من مدفوعات البطاقات للسداد حتى اكتمال مبلغ $2.
  Minimum payments | Mindestrückzahlung | Minimální splátky | الحد الأدنى للسداد
  You repay at least $1 every 30 days, and the full amount within $2 days. | Sie zahlen alle 30 Tage mindestens $1 zurück und den gesamten Betrag innerhalb von $2 Tagen. | Každých 30 dní splatíte nejméně $1 a celou částku do $2 dnů. | تسدد $1 على الأقل كل 30 يومًا، والمبلغ كله خلال $2 يومًا.
  Early repayment | Vorzeitige Rückzahlung | Předčasné splacení | السداد المبكر
  You can pay back more at any time. The fee stays the same. | Sie können jederzeit mehr zurückzahlen. Die Gebühr bleibt gleich. | Kdykoli můžete splatit víc. Poplatek zůstává stejný. | يمكنك سداد المزيد في أي وقت. تبقى الرسوم كما هي.
  Who signs | Wer unterschreibt | Kdo podepisuje | من يوقّع
  $1 signs on behalf of $2 and confirms that they are authorized to do so. | $1 unterschreibt im Namen von $2 und bestätigt, dazu berechtigt zu sein. | $1 podepisuje jménem podniku $2 a potvrzuje, že je k tomu oprávněn(a). | يوقّع $1 نيابة عن $2 ويؤكد أنه مخوّل بذلك.`;
