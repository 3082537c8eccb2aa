/*
 * Turns a client's label from the server into a badge with a colour type, a translated text and
 * sometimes an icon. Each known kind of label has its own case, and a kind that needs a date or
 * plan details gives no badge when they are missing.
 */
import { __, n__ } from '#src/clients/texts.ts';
import { CUSTOMER_LABEL, type CustomerLabel } from '#src/clients/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';

export interface CustomerBadge {
  /**
   * The label the badge was made from, passed along unchanged.
   */
  origLabel: CustomerLabel;
  badgeType: 'info' | 'danger' | 'warning' | 'paidplan';
  labelText: string;
  /**
   * Set only for paid plans.
   */
  iconType?: 'refresh' | 'clock';
}

/** Nothing for a kind of label that this page doesn't know. */
export function customerLabelToBadge(
  origLabel: CustomerLabel,
  currencyCode?: string,
): CustomerBadge | undefined {
  // The defaults replace undefined but not null, so a label without a count reads as 0.
  const { label, count = 0, amount = 0, date, paidPlanInstanceDetails: plan } = origLabel;
  const badge = (badgeType: CustomerBadge['badgeType'], labelText: string) => ({
    origLabel,
    badgeType,
    labelText,
  });
  switch (label) {
    case CUSTOMER_LABEL.NEW_CUSTOMER:
      return badge('info', __('New'));
    case CUSTOMER_LABEL.NEW_MARKETPLACE_CUSTOMER:
      return badge('info', __('New Quorvel Client'));
    case CUSTOMER_LABEL.DELETED_CUSTOMER:
      return badge('danger', __('Deleted'));
    case CUSTOMER_LABEL.BLOCKED_CUSTOMER:
      return badge('danger', __('Blocked'));
    case CUSTOMER_LABEL.NO_SHOW_APPOINTMENTS:
      // The count picks the form: 1 gives "1 no-show" and 3 gives "3 no-shows".
      return badge('danger', n__('%{count} no-show', '%{count} no-shows', count));
    case CUSTOMER_LABEL.UNPAID:
      return badge('warning', __('%{amount} Unpaid', { amount: formatMoney(amount, { currencyCode }) }));
    case CUSTOMER_LABEL.BIRTHDAY: {
      if (!date) return undefined;
      const day = formatDate(date, { format: 'day-numeric-month-short' });
      return badge('info', __('Birthday %{date}', { date: day }));
    }
    case CUSTOMER_LABEL.PAID_PLAN_INSTANCE: {
      if (!plan) return undefined;
      // With 3 of 10 sessions left, a plan named "Massage" reads "3/10 Massage"; with unlimited
      // sessions, just "Massage".
      const sessions = plan.unlimitedSessions ? '' : `${plan.availableSessions}/${plan.totalSessions} `;
      const iconType = plan.recurring ? 'refresh' : 'clock';
      return { ...badge('paidplan', sessions + plan.paidPlanInstanceName), iconType };
    }
    default:
      return undefined;
  }
}
