import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import type { TerminalFields, TerminalInquiryFields } from '#src/payment-processing/wire.ts';

/** A card terminal of the platform. */
export type Terminal = TerminalFields;

export const Terminal = new ApiModel<Terminal>({ modelName: 'Terminal', jsonApiType: 'terminals' });

/** The business's request for a terminal, until it has been reviewed. */
export interface TerminalInquiry extends TerminalInquiryFields {
  id: string;
  createdAt: string;
}

export const TerminalInquiry = new ApiModel<TerminalInquiry>({
  modelName: 'TerminalInquiry',
  jsonApiType: 'terminal-inquiries',
});

orm.register(Terminal, TerminalInquiry);
