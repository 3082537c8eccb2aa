// What a business's tools can read, and who gets in.
import { may } from '#sandbox/engines/access/permissions.ts';
import { amountsIn } from '#sandbox/engines/sales/clientSales.ts';
import { publicKeyIn } from './keyPairs.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isPassword } from '#sandbox/world/passwords.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { isPrivateKey } from '#src/reports/data-connector/wire.ts';

export const DATABASE_PATH = '/database/query';

const MOST_ROWS = 100;

interface DatabaseTable {
  columns: string[];
  /**
   * The cells follow the order of columns, and the second must be the creation time, because
   * newestRows sorts by it.
   */
  rows: (tables: Tables, businessId: string) => string[][];
}

/** Tables by name. None contains anything that identifies a client. */
export const DATABASE_TABLES: Record<string, DatabaseTable> = {
  sales: {
    columns: ['id', 'created_at', 'total'],
    rows: (tables, businessId) =>
      tables
        .salesOf(businessId)
        .filter(({ voidance }) => !voidance)
        .map((sale) => [sale.id, sale.createdAt, addAmounts(...amountsIn(sale))]),
  },
  appointments: {
    columns: ['id', 'created_at', 'status'],
    rows: (tables, businessId) =>
      tables.appointments
        .where((appointment) => appointment.businessId === businessId)
        .map(({ id, createdAt, status }) => [id, createdAt, status]),
  },
  reviews: {
    columns: ['id', 'created_at', 'rating'],
    rows: (tables, businessId) =>
      tables.reviews
        .where((review) => review.businessId === businessId)
        .map(({ id, createdAt, rating }) => [id, createdAt, String(rating)]),
  },
};

/**
 * Sorts on the second cell, latest first, and cuts only then, since the tables promise no order
 * here. Of 130 rows the 30 oldest are dropped.
 */
export const newestRows = ({ rows }: DatabaseTable, tables: Tables, businessId: string) =>
  rows(tables, businessId)
    .toSorted(([, a = ''], [, b = '']) => b.localeCompare(a))
    .slice(0, MOST_ROWS);

/** A sign-in is as good as the right of whoever has it. */
function mayRead(tables: Tables, employeeId: string) {
  const holder = tables.employees.get(employeeId);
  return holder !== undefined && !holder.deletedAt && may(tables, holder, 'DATA_CONNECTOR');
}

/** Finds the connection by its sign-in: the name with the password, or with the private half of its key. */
export function signIn(tables: Tables, { userName, password, privateKey }: Record<string, string>) {
  const connection = tables.dataConnections.find((one) => one.userName === userName);
  // An unknown name gives undefined here, so it ends in the same way as a disabled connection.
  if (connection?.status !== 'ENABLED') return undefined;
  const { createdByEmployeeId, passwordById, publicKeyById } = connection;
  // publicKeyIn reads a public key as well, so without isPrivateKey the public half alone would
  // match. Both texts come from publicKeyIn, which is why comparing them as strings is enough. The
  // right is that of whoever set the key, or of the connection's creator if nobody is noted.
  const hasKey =
    connection.publicKey !== null &&
    mayRead(tables, publicKeyById ?? createdByEmployeeId) &&
    isPrivateKey(privateKey ?? '') &&
    publicKeyIn(privateKey) === connection.publicKey;
  // Judged apart from the key, since another team member may have got the password. If that person
  // loses the right, the key can still let the tool in.
  const hasPassword =
    isPassword(connection.password, password) && mayRead(tables, passwordById ?? createdByEmployeeId);
  return hasKey || hasPassword ? connection : undefined;
}
