import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';

interface PaymentsSetupNoteProps {
  /** Where card payments could be set up. */
  quorvelPayNote?: ReactNode;
  /** Where they aren't offered yet. */
  paymentsComingSoonNote?: ReactNode;
}

/** Nothing once card payments are set up. */
export function PaymentsSetupNote({ quorvelPayNote, paymentsComingSoonNote }: PaymentsSetupNoteProps) {
  const isSetUp = useSelector(providerSelectors.isQuorvelPaySetUp);
  const level = useSelector(providerSelectors.getQuorvelSetting);
  if (isSetUp) return null;
  const isToCome = level === QUORVEL_SETTING.NO_PAYMENTS || level === QUORVEL_SETTING.PAYMENTS_COMING_SOON;
  return isToCome ? paymentsComingSoonNote : quorvelPayNote;
}
