import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';

interface PaymentsSetupNoteProps {
  /** Shown if card payments can be set up. */
  quorvelPayNote?: ReactNode;
  /** Shown if card payments aren't available yet. */
  paymentsComingSoonNote?: ReactNode;
}

/** Renders nothing once card payments are set up. */
export function PaymentsSetupNote({ quorvelPayNote, paymentsComingSoonNote }: PaymentsSetupNoteProps) {
  const isSetUp = useSelector(providerSelectors.isQuorvelPaySetUp);
  const level = useSelector(providerSelectors.getQuorvelSetting);
  if (isSetUp) return null;
  const isToCome = level === QUORVEL_SETTING.NO_PAYMENTS || level === QUORVEL_SETTING.PAYMENTS_COMING_SOON;
  return isToCome ? paymentsComingSoonNote : quorvelPayNote;
}
