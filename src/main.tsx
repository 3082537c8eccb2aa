// All that stands behind the sign-in: what the areas sign in, and the frame round it. An area is one line here.
import '#src/accounts/module.ts';
import '#src/appointments/module.ts';
import '#src/calendar/module.ts';
import '#src/catalog/module.ts';
import '#src/checkout/module.ts';
import '#src/clients/module.ts';
import '#src/communication/module.ts';
import '#src/engagement/module.ts';
import '#src/marketing/module.ts';
import '#src/payment-processing/module.ts';
import '#src/reports/module.ts';
import '#src/settings/module.ts';
import '#src/shell/module.ts';
import '#src/team/module.ts';

export { default } from '#src/shell/start/SignedInFrame.tsx';
