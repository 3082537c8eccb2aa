import type { QuickPayConfig, QuickPayMethod } from './QuickPayConfig.tsx';

type Metadata = NonNullable<QuickPayMethod['metadata']>;

/** One card, one terminal, or the client's credit. */
export interface QuickPayWay extends Pick<QuickPayMethod, 'type' | 'paymentMethodId'> {
  key: string;
  card?: NonNullable<Metadata['cards']>[number];
  terminal?: NonNullable<Metadata['terminals']>[number];
}

/** Those that could pay right now, in the business's order. No device takes cards itself yet. */
export const quickPayWays = (config: QuickPayConfig | null): QuickPayWay[] =>
  (config?.paymentMethods ?? []).flatMap(({ metadata, ...method }): QuickPayWay[] => {
    const cards = metadata?.cards?.filter(({ hasExpired }) => !hasExpired) ?? [];
    const terminals = metadata?.terminals?.filter(({ status }) => status === 'online') ?? [];
    return [
      ...cards.map((card) => ({ ...method, key: `card-${card.id}`, card })),
      ...terminals.map((terminal) => ({ ...method, key: `terminal-${terminal.id}`, terminal })),
      ...(method.type === 'QUORVEL_CREDIT' ? [{ ...method, key: 'credit' }] : []),
    ];
  });
