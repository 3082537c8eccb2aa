import { Table } from '#sandbox/world/Table.ts';
import type { EmailDocument } from '#src/marketing/email-builder/emailDocument.ts';
import type { CampaignTemplateId, EmailDetails } from '#src/marketing/wire.ts';
import type { DealReach } from './dealReach.ts';

export interface Promised {
  /** What clients get, in a form that is only compared. */
  terms: string;
  endDate: string | null;
  /** For a deal. Older mails have neither. */
  reach?: DealReach;
  startDate?: string;
  /** For rewards, whose names may stay while their value changes. Older mails have none. */
  worth?: string;
}

/** The mail of a campaign. Its id is the campaign's. */
export interface EmailTemplate extends EmailDetails {
  id: string;
  businessId: string;
  /** What it was begun from. */
  presetId: CampaignTemplateId;
  /** The subject and the campaign name that came with it. Older mails have none. */
  suggested?: { emailSubject: string; title: string };
  /** Kinds, versions and fields that nobody here knows stay in it. */
  document: EmailDocument;
  /** Counts the documents that it has had. Older ones have no number. */
  version?: number;
  /** What its blocks were written for, by their ids. Older mails have none. */
  promises?: Readonly<Record<string, Promised>>;
  updatedAt: string;
}

export function createTables() {
  return { emailTemplates: new Table<EmailTemplate>('emailTemplates') };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
