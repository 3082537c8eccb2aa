import { Table } from '#sandbox/world/Table.ts';

/** A person's wish to work at a business. */
export interface JoinRequest {
  id: string;
  businessId: string;
  accountId: string;
  status: 'PENDING' | 'INVITED' | 'ACCEPTED' | 'DECLINED' | 'CANCELLED';
  sentAt: string;
  message?: string;
  /** The team member created for them, once the business has accepted. */
  employeeId?: string;
}

/**
 * The locations whose notifications a team member gets; the id is theirs. Without a row, they are all locations where
 * they work.
 */
export interface NotificationLocations {
  id: string;
  locationIds: string[];
}

/** An owner's open request to delete the business; the id is the business's. */
export interface DeletionRequest {
  id: string;
  reason: string;
  description: string;
  /** Null if support has to look at it first. */
  deleteCompletion: string | null;
}

export function createTables() {
  return {
    joinRequests: new Table<JoinRequest>('joinRequests'),
    notificationLocations: new Table<NotificationLocations>('notificationLocations'),
    deletionRequests: new Table<DeletionRequest>('deletionRequests'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
