import { CONNECT_GRADIENTS } from '#src/communication/connect/connectGradients.ts';
import type { CountBadgeProps } from '#src/design-system/badges/CountBadge.tsx';

const painted = (feature: keyof typeof CONNECT_GRADIENTS): CountBadgeProps => ({
  color: 'gradient',
  gradientImage: CONNECT_GRADIENTS[feature],
});

/** What is unread in both products as one number. Where both have something, a dot of the second's colour says so. */
export function getConnectBadgeProps(clientCount: number, teamCount: number) {
  const value = clientCount + teamCount;
  if (!value) return {};
  const badgeProps: CountBadgeProps = {
    ...painted(clientCount ? 'customer' : 'team'),
    emphasis: 'high',
    value,
  };
  return { badgeProps, secondBadgeProps: clientCount && teamCount ? painted('team') : undefined };
}
