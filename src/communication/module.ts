import { orm } from '#src/core/store/orm.ts';
import { ClientNotificationTypesV3 } from './automated-messages/ClientNotificationTypesV3.ts';

orm.register(ClientNotificationTypesV3);
