import { orm } from '#src/core/store/orm.ts';
import { ClientNotificationTypesV3 } from './shared/ClientNotificationTypesV3.ts';

orm.register(ClientNotificationTypesV3);
