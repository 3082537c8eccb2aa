import type { ReactNode } from 'react';
import { css, cx } from '#src/design-system/foundations/css.ts';

const column = css({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  flexGrow: 1,
  gap: '300',
  textAlign: 'center',
});
// Takes a share of the space that the text leaves, so that small screens don't have to scroll because of the icon.
const icon = css({ display: 'flex', alignItems: 'flex-end', flex: '55 0 auto' });
const content = css({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  gap: '150',
  flex: '45 0 auto',
  width: 'fullWidth',
});
const sidePadding = css({ paddingInline: '200' });
const actions = css({ display: 'flex', flexDirection: 'column', gap: '100', width: 'fullWidth' });

type Part = { children?: ReactNode; qaType?: string };

/** The frame of every step of a running payment. */
export const PaymentStepLayout = ({ children }: Part) => (
  <div className={column} data-qa="payment-failed-step">
    {children}
  </div>
);

const Icon = ({ children }: Part) => <div className={icon}>{children}</div>;

const Content = ({ applySidePadding = true, children }: Part & { applySidePadding?: boolean }) => (
  <div className={cx(content, applySidePadding && sidePadding)}>{children}</div>
);

const Actions = ({ children, qaType }: Part) => (
  <div className={actions} data-qa={qaType}>
    {children}
  </div>
);

PaymentStepLayout.Icon = Icon;
PaymentStepLayout.Content = Content;
PaymentStepLayout.Actions = Actions;
