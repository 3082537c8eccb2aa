// The add-ons that belong to the settings themselves. Their views load on demand.
import '#src/settings/accounting/signInAccounting.ts';
import '#src/settings/e-invoicing/signInEInvoicing.ts';
import '#src/settings/marketing-integrations/signInMarketing.ts';
