/*
 * Shows a loan's status as a tag; a status that isn't known looks like an active loan.
 */
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { getLoanStatusTag } from './loanStatus.ts';

export function LoanStatusTag({ status }: { status: string }) {
  const { variant, text } = getLoanStatusTag(status);
  return <Tag variant={variant}>{text}</Tag>;
}
