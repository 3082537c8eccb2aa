import { Refusal } from '#sandbox/http/answers.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { givePassword } from '#sandbox/domains/settings/e-invoicing/connection.ts';

/** Stands in for the tax office's own site, where a business gets the password that connects it. */
export default restDomain(
  {
    'GET /one-time-password': (visit) => {
      visit.demand('EDIT_BILLING_INFO');
      const { world, tables, workspace } = visit;
      if (!tables.eInvoicingConnections.get(workspace.id))
        throw new Refusal(404, 'The tax office has no record of this business.');
      const code = givePassword(world, workspace);
      return clientPage(
        'One-time password',
        `<p>Valid for one hour. You can only use it once.</p><output style="font-size: 2rem; letter-spacing: .2em">${code}</output>`,
      );
    },
  },
  '/tax-office',
);
