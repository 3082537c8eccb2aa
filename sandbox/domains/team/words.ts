// English, German, Czech, Arabic.
export default `
  $1 needs your bank details | $1 braucht Ihre Bankverbindung | Podnik $1 potřebuje vaše bankovní údaje | $1: مطلوب بيانات حسابك البنكي
  Hello $1, tell $2 where to send your pay: $3 | Guten Tag $1, teilen Sie $2 mit, wohin Ihr Lohn überwiesen werden soll: $3 | Dobrý den, sdělte podniku $2, kam má posílat vaši mzdu: $3 | مرحبًا $1، أخبر $2 إلى أين يُحوَّل أجرك: $3
  Your fees at $1 have changed | Ihre Gebühren bei $1 haben sich geändert | Vaše poplatky v podniku $1 se změnily | تغيّرت رسومك لدى $1
  Hello $1, see what has changed: $2 | Guten Tag $1, sehen Sie hier, was sich geändert hat: $2 | Dobrý den, podívejte se, co se změnilo: $2 | مرحبًا $1، اطّلع على ما تغيّر: $2
  Your agreement with $1 | Ihre Vereinbarung mit $1 | Vaše smlouva s podnikem $1 | اتفاقيتك مع $1
  Hello $1, read and sign your agreement to take your own payments: $2 | Guten Tag $1, lesen und unterschreiben Sie Ihre Vereinbarung, um Zahlungen selbst anzunehmen: $2 | Dobrý den, přečtěte si a podepište smlouvu, abyste mohli přijímat platby sami: $2 | مرحبًا $1، اقرأ اتفاقيتك ووقّعها حتى تستلم مدفوعاتك بنفسك: $2`;
