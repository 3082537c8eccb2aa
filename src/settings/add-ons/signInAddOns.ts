// What the settings themselves have among the add-ons. Each view comes when it is opened.
import '#src/settings/accounting/signInAccounting.ts';
import '#src/settings/e-invoicing/signInEInvoicing.ts';
import '#src/settings/marketing-integrations/signInMarketing.ts';
