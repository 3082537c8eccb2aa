import { __ } from '#src/checkout/texts.ts';
import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

const refresh = () => reloadApp({ pathname: location.pathname + location.search, resetNativeApp: false });

export const OrderPaymentErrorPlaceholder = () => (
  <EmptyState
    role="alert"
    qaType="error-placeholder"
    icon={WarningCircleIcon}
    header={__("Data can't be fetched")}
    description={__('Please try again')}
    css={{ marginBlock: 'auto' }}
    primaryAction={<Button onAction={refresh}>{__('Refresh page')}</Button>}
  />
);
