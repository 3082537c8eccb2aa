// Texts and totals for a person's pay in a list.
import { addAmounts } from '#src/localisation/money/money.ts';
import type { CompensationType } from '#src/team/wire.ts';
import type { PayRunItem } from './payRuns.ts';

type Kinds = readonly CompensationType[];

export const amountOf = ({ amounts }: PayRunItem, type: string) =>
  amounts.find(({ compensationType }) => compensationType === type);

const sum = (amounts: PayRunItem['amounts']) => addAmounts(...amounts.map(({ total }) => total));

export const totalOf = ({ amounts }: PayRunItem) => sum(amounts);

/** The amount that a pay run for these kinds of pay would pay. */
export const openTotalOf = ({ amounts }: PayRunItem, kinds: Kinds) =>
  sum(
    amounts.filter(
      ({ compensationType, isPaid }) => !isPaid && kinds.includes(compensationType as CompensationType),
    ),
  );

export const isPaidOut = ({ amounts }: PayRunItem) => amounts.every(({ isPaid }) => isPaid);
