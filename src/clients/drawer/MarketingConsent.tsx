/*
 * Shows which marketing channels a client has agreed to and, where it fits, the date of the last
 * change. The channels come from the opened client, the date from the consent log in the store.
 * This component doesn't request the log: the overview tab does, and the date appears once the
 * entry has arrived.
 */
import { useSelector } from 'react-redux';
import { channelNames } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Customer } from '#src/core/entities/Customer.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import type { WireRow } from '#src/core/wire.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { TabSection } from './drawerBlocks.tsx';

const CustomerMarketingConsentLogV2 = new ApiModel<WireRow<'customer-marketing-consent-logs'>>({
  modelName: 'CustomerMarketingConsentLogV2',
  jsonApiType: 'customer-marketing-consent-logs',
});
// Runs when the module is first imported, so the import is what makes the model known to the
// store.
orm.register(CustomerMarketingConsentLogV2);

/**
 * Takes the last linked entry without comparing dates, so the order of the links on the customer
 * decides which one counts as latest. A missing customer or an empty log gives null.
 */
export const getCustomerMarketingConsentLogV2 = createOrmSelector(
  (session, customerId: string) =>
    session
      .many(CustomerMarketingConsentLogV2, session.get(Customer, customerId)?.customerMarketingConsentLogV2)
      .at(-1) ?? null,
);

export function MarketingConsent() {
  const { client } = useOpenedClient();
  const { day } = useBusinessFormats();
  // The date is shown just when the entry names the same channels as the client. If the client now
  // has email alone and the entry still has email and SMS, the texts differ and the date stays
  // away.
  const logged = useSelector((state: StoreState) => getCustomerMarketingConsentLogV2(state, client.id));
  const channels = channelNames(client.marketingConsent);
  return (
    <TabSection title={__('Marketing messages')}>
      <div>
        <Text>
          {channels ? __('Agreed to: %{channels}', { channels }) : __('Has not agreed to marketing messages')}
        </Text>
        {/* The record may be newer than the log that was read with the overview. */}
        {logged && channelNames(logged) === channels && (
          <Text font="body-xs-regular" color="neutralFaded">
            {__('Changed on %{date}', { date: day(logged.createdAt) })}
          </Text>
        )}
      </div>
    </TabSection>
  );
}
