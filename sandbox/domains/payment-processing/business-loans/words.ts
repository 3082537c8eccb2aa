// English, German, Czech, Arabic.
export default `
  The payments provider can’t lend to this business right now. | Der Zahlungsanbieter kann diesem Betrieb im Moment keinen Kredit geben. | Poskytovatel plateb teď tomuto podniku nemůže poskytnout úvěr. | لا يستطيع مزود الدفع إقراض هذا النشاط الآن.
  Terms of your business loan | Bedingungen Ihres Geschäftskredits | Podmínky vašeho podnikatelského úvěru | شروط القرض التجاري
  The loan | Der Kredit | Úvěr | القرض
  $1 borrows $2. The fee is $3, however long it takes to pay back. | $1 leiht sich $2. Die Gebühr beträgt $3, egal wie lange die Rückzahlung dauert. | $1 si půjčuje $2. Poplatek je $3 bez ohledu na to, jak dlouho splácení trvá. | يقترض $1 مبلغ $2. الرسوم $3 مهما طالت مدة السداد.
  Paying it back | Rückzahlung | Splácení | السداد
  $1% of your card payments goes towards the loan until $2 is repaid. | $1 % Ihrer Kartenzahlungen tilgen den Kredit, bis $2 zurückgezahlt sind. | $1 % vašich plateb kartou splácí úvěr, dokud není splaceno $2. | تُخصَّص نسبة $1% من مدفوعات البطاقات لسداد القرض حتى سداد $2.
  Minimum payments | Mindestzahlung | Nejmenší splátka | الحد الأدنى للسداد
  At least $1 is repaid every 30 days, and everything within $2 days. | Alle 30 Tage werden mindestens $1 zurückgezahlt, und alles innerhalb von $2 Tagen. | Každých 30 dní se splatí nejméně $1 a vše do $2 dnů. | يُسدَّد $1 على الأقل كل 30 يومًا، والمبلغ كله خلال $2 يومًا.
  Paying early | Früher zahlen | Dřívější splacení | السداد المبكر
  You can pay back more at any time. The fee stays the same. | Sie können jederzeit mehr zurückzahlen. Die Gebühr bleibt gleich. | Kdykoli můžete splatit víc. Poplatek zůstává stejný. | يمكنك سداد المزيد في أي وقت. تبقى الرسوم كما هي.
  Who signs | Wer unterschreibt | Kdo podepisuje | من يوقّع
  $1 signs for $2 and confirms that they are authorized to do so. | $1 unterschreibt für $2 und bestätigt, dazu berechtigt zu sein. | $1 podepisuje za $2 a potvrzuje, že je k tomu oprávněn. | يوقّع $1 نيابة عن $2 ويؤكد أنه مخوّل بذلك.`;
