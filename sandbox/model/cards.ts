import { Table } from '#sandbox/world/Table.ts';

/** A client's card, as the payment service keeps it. Its last digits tell what its bank answers: `TEST_CARDS`. */
export interface CardOnFile {
  id: string;
  businessId: string;
  clientId: string;
  /** The visit for which it was added online. Earlier cards don’t say. */
  appointmentId?: string;
  brand: string;
  last4: string;
  expMonth: number;
  expYear: number;
  createdAt: string;
}

/** What the payment service knows of an electronic payment. Its id is the payment's. */
export interface Charge {
  id: string;
  /** Names the payment in a link, because its id could be guessed. */
  token: string;
  /** Where its code or link was sent. */
  phoneNumber: string | null;
}

export function createTables() {
  const cardsOnFile = new Table<CardOnFile>('cardsOnFile');
  const charges = new Table<Charge>('charges');
  return {
    cardsOnFile,
    /** With those of others who have paid in the client’s name: `cardsOnFileOf` leaves them out. */
    cardsNamingClient: cardsOnFile.by((card) => card.clientId),
    charges,
    chargesWithToken: charges.by((charge) => charge.token),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
