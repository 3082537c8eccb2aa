/*
 * Shows one client in a drawer, found by the row id in the address. Ids are the strings "1" to
 * "120", and another value gives a fallback title without a body.
 */
import { Text } from '#src/design-system/text/Text.tsx';
import { DemoDrawer } from './DemoDrawer.tsx';
import { CLIENTS, pounds } from './demoClients.ts';

export default function RowDrawer({ rowId }: { rowId: string }) {
  const client = CLIENTS.find(({ id }) => id === rowId);
  return (
    <DemoDrawer title={client?.name ?? 'No such client'} description={client?.email ?? ''} backText="Client">
      {client && <Text>{`${pounds(client.sales)} in sales. Came through ${client.source.label}.`}</Text>}
    </DemoDrawer>
  );
}
