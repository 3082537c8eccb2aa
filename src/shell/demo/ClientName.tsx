/*
 * Draws a client as an avatar beside the name and the email. The table's name column and the
 * mobile rows of DemoList both use it, so a change here shows in both.
 */
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { DemoClient } from './demoClients.ts';

const line = css({ display: 'flex', alignItems: 'center', gap: '150' });

export const ClientName = ({ client }: { client: DemoClient }) => (
  <div className={line}>
    <Avatar firstName={client.firstName} lastName={client.lastName} size="m" />
    <div>
      <Text font="body-s-semibold" noWrap>
        {client.name}
      </Text>
      <Text font="body-xs-regular" color="neutralFaded">
        {client.email}
      </Text>
    </div>
  </div>
);
